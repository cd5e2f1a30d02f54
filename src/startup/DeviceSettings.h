#pragma once

#include "engine/core/Callback.h"
#include "training/IDeviceSettings.h"

#include <atomic>
#include <memory>

namespace startup {

/// The user's sensor choices, kept on this phone, and what the content and the remote settings say of sensors. Sensors
/// are looked after from the first frame on, long before any of this is loaded: until then, defaults answer.
class DeviceSettings : public training::IDeviceSettings, public engine::Tracked {
public:
    /// Follows the content and the remote settings. Both are there.
    void Follow();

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

    void ShowOneButtonsDialog(const widgets::LiveText& title, const widgets::LiveText& msg,
                              const widgets::LiveText& btnLabel, std::function<void()> onDone) override;
    float MusicVolume() const override;

private:
    /// Replaced whole, since workers read it.
    template <class T>
    using Shared = std::atomic<std::shared_ptr<const T>>;

    void OnContentLoadComplete();
    void OnSorelWhiteList(const records::SorelWhiteList& list);
    void OnSearchBlockList(const records::SearchBlockList& list);

    /// As the main thread saw it last.
    mutable std::atomic<records::EGameDeviceType> selectedDeviceType = records::EGameDeviceType::Veltra;
    Shared<records::DeviceWhiteListSettings> whiteListSettings{std::make_shared<records::DeviceWhiteListSettings>()};
    Shared<records::SorelWhiteList> sorelWhiteList{std::make_shared<records::SorelWhiteList>()};
    Shared<records::SearchBlockList> searchBlockList{std::make_shared<records::SearchBlockList>()};
};

} // namespace startup
