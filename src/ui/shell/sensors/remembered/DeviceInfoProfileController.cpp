#include "ui/shell/sensors/remembered/DeviceInfoProfileController.h"

#include "cloud/PersistentDataManager.h"
#include "devices/DeviceListManager.h"
#include "training/DeviceManager.h"

namespace ui::shell {

/// Loads the stored data if the scene was started directly. Otherwise, the welcome screen has already loaded it.
void DeviceInfoProfileController::OnStarted() {
    auto& saved = *cloud::PersistentDataManager::Instance();
    if (!saved.AppContextData())
        saved.LoadDataSync();
    const auto remembered = devices::DeviceListManager::GetLastSelectedDevice(true);
    remembered.Address.empty() ? ShowNoDevice() : Init(remembered);
}

void DeviceInfoProfileController::ShowIcon() {
    const bool isHeadbandLine = training::DeviceManager::Instance()->Type() == records::EGameDeviceType::Veltra;
    DeviceIcon->SetSprite(!isHeadbandLine ? mt_texture : IsLEHeadband() ? headband_texture : vl_texture);
}

void DeviceInfoProfileController::ShowConnectionColor(bool isConnected) {
    const engine::Color connected = IsLEHeadband() ? engine::Color(0, 0, 0, 1) : widgets::Palette::ColorVeltra;
    DeviceIcon->color = isConnected ? connected : widgets::Palette::lightGrayColor;
}

void DeviceInfoProfileController::Delete() {
    ShowNoDevice();
    DeviceInfoProfileView::Delete();
}

void DeviceInfoProfileController::ShowNoDevice() {
    GetObject().SetActive(false);
    noDevicesLabel->SetActive(true);
}

} // namespace ui::shell
