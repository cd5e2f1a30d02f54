#pragma once

#include "records/AppContextPersistentData.h"
#include "records/DeviceWhiteListSettings.h"
#include "records/EDeviceSignalFilterType.h"
#include "records/EGameDeviceType.h"
#include "records/SearchBlockList.h"
#include "records/SorelWhiteList.h"

#include <vector>

namespace devices {

/// The user's settings for sensors, and the rules for accepting sensors. Main thread only, unless noted.
class IDeviceSettings {
public:
    virtual ~IDeviceSettings() = default;

    /// Returns the device types that can be selected. SetSelectedDeviceType() throws for all others.
    virtual std::vector<records::EGameDeviceType> AvailableDeviceTypes() const = 0;
    virtual records::EGameDeviceType SelectedDeviceType() const = 0; ///< can be called on any thread
    virtual void SetSelectedDeviceType(records::EGameDeviceType type) = 0;
    virtual records::DevicesList RememberedDevices() const = 0;
    virtual void SetRememberedDevices(const records::DevicesList& list) = 0;
    virtual records::EDeviceSignalFilterType SelectedDeviceSignalFilterType() const = 0;
    virtual void SetSelectedDeviceSignalFilterType(records::EDeviceSignalFilterType type) = 0;

    /// This function and the next two can be called on any thread.
    virtual records::DeviceWhiteListSettings WhiteListSettings() const = 0;
    virtual records::SorelWhiteList SorelWhiteList() const = 0;
    virtual records::SearchBlockList SearchBlockList() const = 0;
};

} // namespace devices
