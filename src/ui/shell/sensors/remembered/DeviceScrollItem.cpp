#include "ui/shell/sensors/remembered/DeviceScrollItem.h"

#include "devices/DeviceListManager.h"
#include "training/DeviceManager.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

using training::DeviceManager;

void DeviceScrollItem::Init(const records::DeviceDesc& desc) {
    deviceDesc = desc;
    SetDeviceName(desc.name);
    SetSensorEventsSubscribed(true);
    UpdateItem();
}

void DeviceScrollItem::UpdateItem() {
    auto& device = *DeviceManager::Instance();
    const bool isSelected = device.CurrentDeviceInfo().Address == deviceDesc.address;
    const bool isConnected = device.ConnectionState() == devices::EDeviceConnectionState::DEVICE_CONNECTED;
    DeviceBattery->SetText(BatteryOrDisconnectedText(isSelected && isConnected));
    SetDeviceIconFor(deviceDesc.type);
    UpdateIconColor(isSelected);
    mainRect->color = DeleteButton->color =
        isSelected ? widgets::Palette::ColorVeltra : widgets::Palette::lightGrayColor;
}

void DeviceScrollItem::OnDeviceSelected() {
    const auto info = records::DeviceInfo(deviceDesc);
    devices::DeviceListManager::SaveDevice(info);
    UpdateItem();
    DeviceManager::Instance()->StartDisconnect([info] { DeviceManager::Instance()->Connect(info, true, {}); });
}

void DeviceScrollItem::DeleteItem() {
    if (DeviceManager::Instance()->CurrentDeviceInfo().Address == deviceDesc.address)
        DeviceManager::Instance()->StartDisconnect({});
    devices::DeviceListManager::RemoveDevice(deviceDesc.address);
    destroyItem.Raise(GetObject());
}

} // namespace ui::shell
