#pragma once

#include "devices/SensorUtils.h"
#include "records/DeviceWhiteListSettings.h"
#include "records/SearchBlockList.h"
#include "records/SorelWhiteList.h"

namespace devices {

/// Which sensors are accepted, by firmware and serial number.
struct DeviceRules {
    records::DeviceWhiteListSettings DeviceWhiteListSettings;
    records::SorelWhiteList SorelWhiteList;
    records::SearchBlockList SearchBlockList;

    /// Throws when a version in the settings can't be read.
    bool CheckSensorFwAndSn(const SensorPtr& sensor) const;
    bool IsDeviceVLSorel(const SensorPtr& sensor) const;

    static bool IsVersionInList(const engine::Version& version, const std::vector<std::string>& list);
    static bool IsSnInList(const std::string& serialNumber, const std::vector<std::string>& list);
    /// False for a version below the minimum.
    static bool VerifyDeviceVersion(const engine::Version& version, const std::string& minimum,
                                    const std::string& minimumName);

private:
    bool IsSnAccepted(const SensorPtr& sensor, const engine::Version& version) const;
};

} // namespace devices
