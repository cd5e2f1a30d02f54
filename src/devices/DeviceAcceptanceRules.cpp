#include "devices/DeviceAcceptanceRules.h"

#include "engine/core/Log.h"

#include <algorithm>

namespace devices {

using device_sdk::SensorFamily;
using engine::Version;
using records::EDeviceType;
namespace Log = engine::Log;

static Version ParseVersion(const std::string& text) {
    auto version = Version::Parse(text);
    if (!version)
        throw std::invalid_argument("the device whitelist contains an invalid firmware version: '" + text + "'");
    return *version;
}

bool DeviceAcceptanceRules::IsVersionInList(const Version& version, const std::vector<std::string>& list) {
    return std::ranges::any_of(list, [&](auto& text) { return !text.empty() && ParseVersion(text) == version; });
}

bool DeviceAcceptanceRules::IsSnInList(const std::string& serialNumber, const std::vector<std::string>& list) {
    return !serialNumber.empty() && std::ranges::count(list, serialNumber) > 0;
}

bool DeviceAcceptanceRules::VerifyDeviceVersion(const Version& version, const std::string& minimum,
                                                const std::string& minimumName) {
    auto minVersion = ParseVersion(minimum);
    if (version >= minVersion)
        return true;
    Log::Info("[DeviceChecker][VerifyDeviceVersion] Need block " + minimumName + " '" + version.Text() + "' < '" +
              minVersion.Text() + "'");
    return false;
}

bool DeviceAcceptanceRules::IsDeviceVLSorel(const SensorPtr& sensor) const {
    if (!sensor || sensor->SensFamily() != SensorFamily::SensorLEVeltra)
        return false;
    auto version = SensorUtils::ReadFirmwareVersion(sensor);
    return version && IsVersionInList(*version, DeviceWhiteListSettings.sorelFwVersions);
}

bool DeviceAcceptanceRules::CheckSensorFwAndSn(const SensorPtr& sensor) const {
    auto& settings = DeviceWhiteListSettings;
    if (!settings.enabled || !SensorUtils::CheckSensorInRange(sensor))
        return true;
    auto version = SensorUtils::ReadFirmwareVersion(sensor);
    auto type = SensorUtils::ConvertSensorFamily(sensor->SensFamily());
    if (type == EDeviceType::Unknown || !version)
        return false;
    if (IsVersionInList(*version, settings.excludeFwVersions)) {
        Log::Info("[DeviceChecker][CheckSensorFwAndSn] Need block excludeFwVersion '" + version->Text() + "'");
        return false;
    }
    if (!IsSerialNumberAccepted(sensor, *version))
        return false;
    bool isBody = SensorUtils::GetEDeviceSelectionFromDevType(type) == records::EGameDeviceType::Miotra;
    bool isNewEnough = isBody ? VerifyDeviceVersion(*version, settings.minMtFwVersion, "minMtFwVersion")
                              : VerifyDeviceVersion(*version, settings.minVlFwVersion, "minVlFwVersion");
    return isNewEnough && VerifyDeviceVersion(*version, settings.minFwVersion, "minFwVersion");
}

bool DeviceAcceptanceRules::IsSerialNumberAccepted(const SensorPtr& sensor, const Version& version) const {
    auto serialNumber = sensor->SerialNumber();
    if (sensor->SensFamily() == SensorFamily::SensorLEVeltra &&
        IsVersionInList(version, DeviceWhiteListSettings.sorelFwVersions)) {
        Log::Info("[DeviceChecker][CheckSensorFwAndSn] Is sorelFwVersion '" + version.Text() + "'");
        if (!SorelWhiteList.isEnabled || IsSnInList(serialNumber, SorelWhiteList.snList))
            return true;
        Log::Info("[DeviceChecker][CheckSensorFwAndSn] Need block sorel sn  '" + serialNumber + "'");
        return false;
    }
    if (!SearchBlockList.isEnabled || !IsSnInList(serialNumber, SearchBlockList.snList))
        return true;
    Log::Info("[DeviceChecker][CheckSensorFwAndSn] Need block not sorel sn  '" + serialNumber + "'");
    return false;
}

} // namespace devices
