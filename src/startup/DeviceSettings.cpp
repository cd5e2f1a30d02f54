#include "startup/DeviceSettings.h"

#include "cloud/content/ContentDataManager.h"
#include "cloud/data/RemoteConfigManager.h"
#include "cloud/PersistentDataManager.h"

#include <filesystem>

namespace startup {

using cloud::ContentDataManager;
using cloud::PersistentDataManager;
using cloud::RemoteConfigManager;

/// Returns the user's choice of sensors, or null if it hasn't been loaded yet.
static records::AppContextPersistentData* SavedDeviceChoices() {
    auto* manager = PersistentDataManager::Instance();
    return manager ? manager->AppContextData() : nullptr;
}

/// Changes the user's choice of sensors. If the disk is full, RetryingFileWriter saves the change later. Until then,
/// the user can still connect a headband.
template <class Change>
static void Choose(Change change) {
    try {
        if (auto* choices = SavedDeviceChoices())
            change(*choices);
    } catch (const std::filesystem::filesystem_error& error) {
        engine::Log::Error(std::string("[DeviceSettings] choice of sensors not saved yet: ") + error.what());
    }
}

void DeviceSettings::Subscribe() {
    auto& remote = RemoteConfigManager::Instance();
    remote.ReadSorelWhiteListOnCompleted.AddUnique({this, &DeviceSettings::OnSorelWhiteList});
    remote.ReadSearchBlockListOnCompleted.AddUnique({this, &DeviceSettings::OnSearchBlockList});
    ContentDataManager::Instance()->OnContentLoadComplete.AddUnique({this, &DeviceSettings::OnContentLoadComplete});
}

void DeviceSettings::OnSorelWhiteList(const records::SorelWhiteList& list) {
    sorelWhiteList = std::make_shared<records::SorelWhiteList>(list);
}

void DeviceSettings::OnSearchBlockList(const records::SearchBlockList& list) {
    searchBlockList = std::make_shared<records::SearchBlockList>(list);
}

void DeviceSettings::OnContentLoadComplete() {
    auto& content = *ContentDataManager::Instance();
    whiteListSettings = std::make_shared<records::DeviceWhiteListSettings>(content.DeviceWhiteListSettings());
}

std::vector<records::EGameDeviceType> DeviceSettings::AvailableDeviceTypes() const {
    auto* choices = SavedDeviceChoices();
    return choices ? choices->AvailableDeviceTypes() : records::AppContextPersistentData().AvailableDeviceTypes();
}

records::EGameDeviceType DeviceSettings::SelectedDeviceType() const {
    if (auto* choices = engine::IsMainThread() ? SavedDeviceChoices() : nullptr)
        selectedDeviceType = choices->SelectedDeviceType();
    return selectedDeviceType;
}

void DeviceSettings::SetSelectedDeviceType(records::EGameDeviceType type) {
    Choose([type](auto& choices) { choices.SetSelectedDeviceType(type); });
}

records::DevicesList DeviceSettings::RememberedDevices() const {
    auto* choices = SavedDeviceChoices();
    return choices ? choices->DeviceList() : records::DevicesList();
}

void DeviceSettings::SetRememberedDevices(const records::DevicesList& list) {
    Choose([&list](auto& choices) { choices.SetDeviceList(list); });
}

records::EDeviceSignalFilterType DeviceSettings::SelectedDeviceSignalFilterType() const {
    return PersistentDataManager::Instance()->SelectedDeviceSignalFilterType();
}

void DeviceSettings::SetSelectedDeviceSignalFilterType(records::EDeviceSignalFilterType type) {
    PersistentDataManager::Instance()->SetSelectedDeviceSignalFilterType(type);
}

} // namespace startup
