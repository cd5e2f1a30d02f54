#include "ui/shell/sensors/remembered/DeviceInfoProfileView.h"

#include "devices/DeviceListManager.h"
#include "training/DeviceManager.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

using training::DeviceManager;

void DeviceInfoProfileView::Init(const records::DeviceInfo& info) {
    deviceInfo = info;
    SetSelectedIconColorChange(info.Type != records::EDeviceType::LEHeadband);
    if (!info.Name.empty())
        SetDeviceName(DeviceManager::GetDeviceNameForUI(info));
    ShowIcon();
    needUpdateUI = true;
    SetSensorEventsSubscribed(true);
}

void DeviceInfoProfileView::Deinint() {
    SetSensorEventsSubscribed(false);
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
