#pragma once

#include "devices/SensorUtils.h"
#include "records/DeviceWhiteListSettings.h"
#include "records/SearchBlockList.h"
#include "records/SorelWhiteList.h"

namespace devices {

/// Decides which sensors are accepted, by firmware version and serial number.
struct DeviceAcceptanceRules {
    records::DeviceWhiteListSettings DeviceWhiteListSettings;
    records::SorelWhiteList SorelWhiteList;
    records::SearchBlockList SearchBlockList;

    /// Returns true if the settings allow the sensor's firmware version and serial number, or if the sensor is out of
    /// range. Throws if a version in the settings can't be parsed.
    bool CheckSensorFwAndSn(const SensorPtr& sensor) const;
    bool IsDeviceVLSorel(const SensorPtr& sensor) const;

    static bool IsVersionInList(const engine::Version& version, const std::vector<std::string>& list);
    static bool IsSnInList(const std::string& serialNumber, const std::vector<std::string>& list);
    /// Returns false if the version is lower than `minimum`. `minimumName` is the name of this limit in the log
    /// message.
    static bool VerifyDeviceVersion(const engine::Version& version, const std::string& minimum,
                                    const std::string& minimumName);

private:
    bool IsSerialNumberAccepted(const SensorPtr& sensor, const engine::Version& version) const;
};

} // namespace devices
