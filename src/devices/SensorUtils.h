#pragma once

#include "device_sdk/IHeadbandSensor.h"
#include "device_sdk/IMiotraNextSensor.h"
#include "device_sdk/IMiotraSensor.h"
#include "device_sdk/IVeltra2Sensor.h"
#include "device_sdk/IVeltraBlackSensor.h"
#include "devices/DeviceStates.h"
#include "engine/core/Described.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Version.h"
#include "records/DeviceInfo.h"
#include "records/EGameDeviceType.h"
#include "records/LocalizationLanguage.h"

#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace devices {

using SensorPtr = std::shared_ptr<device_sdk::ISensor>;

/// Helper functions for sensors. Callable from any thread.
class SensorUtils {
public:
    static constexpr std::string_view VL_SOREL_NAME = "Veltra Sorel";
    static constexpr std::string_view DeviceNameVLBLack = "Veltra Black";
    static constexpr std::string_view DeviceNameVL2 = "Veltra2";
    static constexpr std::string_view DeviceNameVL2Pro = "VL8";
    static constexpr std::string_view DeviceNameVL2SorelDefault = "Sorel";
    static constexpr std::string_view DeviceNameVL2Sorel = "Sorel4";
    static constexpr std::string_view DeviceNameVL2SorelPro = "Sorel8";
    static constexpr std::string_view DeviceNameKESTA = "KESTA";

    static records::DeviceInfo GetDeviceInfo(const device_sdk::SensorInfo& sensorInfo, int channelsCount);
    static device_sdk::SensorInfo GetSensorInfo(const records::DeviceInfo& deviceInfo);
    /// Converts a sensor family to a device type. Returns Unknown if there is no type for the family.
    static records::EDeviceType ConvertSensorFamily(device_sdk::SensorFamily deviceType);
    static device_sdk::SensorFamily ConvertSensorFamily(records::EDeviceType deviceType);

    /// Returns the product line that a family belongs to, or NotSelected if there is none.
    static records::EGameDeviceType GetEDeviceSelectionFromDevType(device_sdk::SensorFamily type);
    static records::EGameDeviceType GetEDeviceSelectionFromDevType(records::EDeviceType type);

    /// Returns the sensor families to search for. Throws if the type is NotSelected.
    static std::vector<device_sdk::SensorFamily> GetSensorFilter(records::EGameDeviceType deviceType);
    static std::vector<device_sdk::SensorFamily>
    GetSensorFilter(const std::vector<records::EGameDeviceType>& availableDeviceTypes);
    /// Returns the sensor families of these device types. Skips types without a family.
    static std::vector<device_sdk::SensorFamily> GetSensorFilter(const std::vector<records::EDeviceType>& customFilter);

    /// Returns the sampling rate in hertz. Throws if the value isn't a sampling rate.
    static int ConvertSamplingFreqHz(device_sdk::SensorSamplingFrequency samplingFreq);

    static bool IsDeviceNameForVlBlack(const std::string& name);
    static std::string GetDeviceNameForUI(const records::DeviceInfo& info, records::LocalizationLanguage currentLang);
    static std::string GetDeviceNameForUI(const device_sdk::SensorInfo& info, int channelsCount,
                                          records::LocalizationLanguage currentLang);

    /// Returns true if there is a sensor and it is connected. Returns false if its state can't be read.
    static bool CheckSensorInRange(const SensorPtr& sensor);
    static std::optional<engine::Version> ReadFirmwareVersion(const SensorPtr& sensor);

    template <class T>
    static bool IsSensorOf(const SensorPtr& sensor) {
        return dynamic_cast<T*>(sensor.get()) != nullptr;
    }
    template <class T>
    static bool CheckSensorType(const SensorPtr& sensor) {
        return IsSensorOf<T>(sensor);
    }
    /// Casts the sensor to T. Throws if the sensor is null or isn't a T.
    template <class T>
    static T& ConvertSensor(const SensorPtr& sensor);
    static bool IsSupportedAmpMode(const SensorPtr& sensor) { return CheckSensorType<device_sdk::IAmpMode>(sensor); }
    static bool IsSupportedMEMS(const SensorPtr& sensor) { return CheckSensorType<device_sdk::IMEMS>(sensor); }
    static bool IsSupportedFRG(const SensorPtr& sensor) { return CheckSensorType<device_sdk::IFRG>(sensor); }
    static bool IsSupportedGyroAccSens(const SensorPtr& sensor) {
        return CheckSensorType<device_sdk::IGyroAccSens>(sensor);
    }

    static Vl2EegChannelsInfo ParseVl2EEGChannelInfo(const std::vector<device_sdk::EEGChannelInfo>& channelInfos);

    static bool IsSupportedParameterToWrite(const SensorPtr& sensor, device_sdk::SensorParameter param);
    /// Calls `act` if the parameter can be written. If an exception is thrown, logs it and returns false. Otherwise
    /// returns true, even if `act` wasn't called.
    static bool TryActionIsSupportedParameterToWrite(const SensorPtr& sensor, device_sdk::SensorParameter param,
                                                     const std::function<void()>& act);
};

template <class T>
T& SensorUtils::ConvertSensor(const SensorPtr& sensor) {
    if (!sensor)
        throw std::invalid_argument("[SensorUtils][ConvertSensor] Sensor is null");
    if (auto* converted = dynamic_cast<T*>(sensor.get()))
        return *converted;
    throw std::logic_error("[SensorUtils][ConvertSensor] Sensor " + engine::ShortTypeName(typeid(T)) +
                           " not impl (sensFamily) " + engine::EnumName(sensor->SensFamily()) + ")");
}

} // namespace devices
