#include "ui/shell/sensors/search/DevicesListEntry.h"

#include "training/DeviceManager.h"

namespace ui::shell {

void DevicesListEntry::SetDeviceInfo(const records::DeviceInfo& info) {
    if (deviceInfo.Address.empty())
        deviceInfo = info;
    else if (deviceInfo.Address == info.Address)
        deviceInfo.SerialNumber = info.SerialNumber;
    SetDeviceName(training::DeviceManager::GetDeviceNameForUI(info));
    SetDeviceSerial(deviceInfo.SerialNumber);
    SetDeviceTheme(deviceInfo.Type);
}

void DevicesListEntry::SetDeviceTheme(records::EDeviceType type) {
    SetConnectError(false);
    SetDeviceIconFor(type);
    SetSelectedIconColorChange(type != records::EDeviceType::LEHeadband);
    SetSelected(false);
}

void DevicesListEntry::SetConnectError(bool hasFailed) {
    ConnectionErrorIcon->SetActive(hasFailed);
    DeviceSerial->GetObject().SetActive(!hasFailed);
}

void DevicesListEntry::OnSelected() {
    SetConnectError(false);
    SetSelected(true);
    OnDeviceSelected.Raise(deviceInfo);
}

void DevicesListEntry::OnFrame(float) {
    UpdateIconColor(button->IsHovered() || button->IsPressed());
}

} // namespace ui::shell
