#pragma once

#include "devices/IDeviceSettings.h"
#include "engine/core/Callback.h"

#include <atomic>
#include <memory>

namespace startup {

/// Provides the user's choice of sensors, and the sensor settings from the content and the remote config. Can be used
/// before this data is loaded: the functions then return default values.
class DeviceSettings : public devices::IDeviceSettings, public engine::LifetimeTracked {
public:
    /// Subscribes to the content and the remote config. Call after ContentDataManager::Initialize().
    void Subscribe();

    std::vector<records::EGameDeviceType> AvailableDeviceTypes() const override;
    records::EGameDeviceType SelectedDeviceType() const override;
    void SetSelectedDeviceType(records::EGameDeviceType type) override;
    records::DevicesList RememberedDevices() const override;
    void SetRememberedDevices(const records::DevicesList& list) override;
    records::EDeviceSignalFilterType SelectedDeviceSignalFilterType() const override;
    void SetSelectedDeviceSignalFilterType(records::EDeviceSignalFilterType type) override;

    records::DeviceWhiteListSettings WhiteListSettings() const override { return *whiteListSettings.load(); }
    records::SorelWhiteList SorelWhiteList() const override { return *sorelWhiteList.load(); }
    records::SearchBlockList SearchBlockList() const override { return *searchBlockList.load(); }

private:
    /// Pointer to a record that several threads read. To change the record, replace it with a new one, so that no
    /// thread reads it during the change.
    template <class T>
    using Shared = std::atomic<std::shared_ptr<const T>>;

    void OnContentLoadComplete();
    void OnSorelWhiteList(const records::SorelWhiteList& list);
    void OnSearchBlockList(const records::SearchBlockList& list);

    /// A copy of the selected device type for worker threads. Updated whenever the main thread calls
    /// SelectedDeviceType().
    mutable std::atomic<records::EGameDeviceType> selectedDeviceType = records::EGameDeviceType::Veltra;
    Shared<records::DeviceWhiteListSettings> whiteListSettings{std::make_shared<records::DeviceWhiteListSettings>()};
    Shared<records::SorelWhiteList> sorelWhiteList{std::make_shared<records::SorelWhiteList>()};
    Shared<records::SearchBlockList> searchBlockList{std::make_shared<records::SearchBlockList>()};
};

} // namespace startup
