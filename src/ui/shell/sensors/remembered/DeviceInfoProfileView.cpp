#include "ui/shell/sensors/remembered/DeviceInfoProfileView.h"

#include "devices/DeviceListManager.h"
#include "devices/DeviceSignals.h"
#include "training/DeviceManager.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

using devices::DeviceDataSignals;
using devices::DeviceSignals;
using training::DeviceManager;

void DeviceInfoProfileView::Init(const records::DeviceInfo& info) {
    deviceInfo = info;
    SetSelectedIconColorChange(info.Type != records::EDeviceType::LEHeadband);
    if (!info.Name.empty())
        SetDeviceName(DeviceManager::GetDeviceNameForUI(info));
    ShowIcon();
    needUpdateUI = true;
    DeviceDataSignals::Instance().DeviceConnectionStateChanged.AddUnique(
        {this, &DeviceInfoProfileView::OnConnectionChanged});
    DeviceSignals::Instance().DevicePowerValueChanged.AddUnique(
        engine::RelayToMainThread(engine::Callback<int>(this, &DeviceInfoProfileView::OnBatteryChanged)));
}

void DeviceInfoProfileView::Deinint() {
    DeviceDataSignals::Instance().DeviceConnectionStateChanged.Remove(
        {this, &DeviceInfoProfileView::OnConnectionChanged});
    DeviceSignals::Instance().DevicePowerValueChanged.Remove(
        engine::RelayToMainThread(engine::Callback<int>(this, &DeviceInfoProfileView::OnBatteryChanged)));
    deviceInfo = {};
}

bool DeviceInfoProfileView::IsConnected() const {
    auto& device = *DeviceManager::Instance();
    return !deviceInfo.Address.empty() && device.IsConnected() &&
           device.CurrentDeviceInfo().Address == deviceInfo.Address;
}

void DeviceInfoProfileView::OnFixedStep(float) {
    if (!std::exchange(needUpdateUI, false))
        return;
    const bool isConnected = IsConnected();
    DeviceBattery->SetText(BatteryOrDisconnectedText(isConnected));
    ShowConnectionColor(isConnected);
    mainRect->color = isConnected ? widgets::Palette::ColorVeltra : widgets::Palette::lightGrayColor;
}

void DeviceInfoProfileView::DeleteItemClick() {
    if (!deviceInfo.Address.empty())
        PopupDialog::Instance()->ShowYesNoDialog(GetString("btn_dev_delete"), GetString("msg_confirmation_remove_dev"),
                                                 {this, &DeviceInfoProfileView::Delete});
}

void DeviceInfoProfileView::Delete() {
    OnStartDelete.Raise();
    devices::DeviceListManager::RemoveDevice(deviceInfo.Address);
    DeviceManager::Instance()->StartDisconnect(
        engine::Callback<>(this, [](DeviceInfoProfileView* self) { self->OnDeleted.Raise(); }));
}

} // namespace ui::shell
