#include "devices/SensorUtils.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

#include <algorithm>
#include <array>

namespace devices {

using engine::EnumName;
using engine::Format;
using records::EDeviceType;
using records::EGameDeviceType;
using enum device_sdk::SensorFamily;
namespace Log = engine::Log;

namespace {

struct DeviceTypeFamilies {
    EGameDeviceType type;
    std::vector<device_sdk::SensorFamily> families;
};

const std::vector<DeviceTypeFamilies>& AllDeviceTypeFamilies() {
    static const std::vector<DeviceTypeFamilies> lines = {
        {EGameDeviceType::Veltra,
         {SensorLEVeltra, SensorLEVeltraBlack, SensorLEHeadband, SensorLEVeltra2, SensorLEVeltraPro,
          SensorLEVeltraSorel}},
        {EGameDeviceType::Miotra, {SensorLEMiotra, SensorLEPinnet, SensorLEMiotraNext}},
        {EGameDeviceType::Avenor, {}},
    };
    return lines;
}

template <class E>
bool IsKnownEnumValue(E value) {
    return std::ranges::count(engine::EnumValues<E>(), value) > 0;
}

} // namespace

records::DeviceInfo SensorUtils::GetDeviceInfo(const device_sdk::SensorInfo& sensorInfo, int channelsCount) {
    return {.Name = sensorInfo.Name,
            .Type = ConvertSensorFamily(sensorInfo.SensFamily),
            .SensModel = sensorInfo.SensModel,
            .Address = sensorInfo.Address,
            .SerialNumber = sensorInfo.SerialNumber,
            .PairingRequired = sensorInfo.PairingRequired,
            .ChannelsCount = channelsCount};
}

device_sdk::SensorInfo SensorUtils::GetSensorInfo(const records::DeviceInfo& deviceInfo) {
    return {.SensFamily = ConvertSensorFamily(deviceInfo.Type),
            .SensModel = deviceInfo.SensModel,
            .Name = deviceInfo.Name,
            .Address = deviceInfo.Address,
            .SerialNumber = deviceInfo.SerialNumber,
            .PairingRequired = deviceInfo.PairingRequired,
            .RSSI = 0};
}

EDeviceType SensorUtils::ConvertSensorFamily(device_sdk::SensorFamily deviceType) {
    auto type = EDeviceType(deviceType);
    if (IsKnownEnumValue(type))
        return type;
    Log::Error("[SensorUtils][ConvertSensorFamily] Cant find type for " + EnumName(deviceType));
    return EDeviceType::Unknown;
}

device_sdk::SensorFamily SensorUtils::ConvertSensorFamily(EDeviceType deviceType) {
    return device_sdk::SensorFamily(deviceType);
}

EGameDeviceType SensorUtils::GetEDeviceSelectionFromDevType(device_sdk::SensorFamily type) {
    for (auto& line : AllDeviceTypeFamilies())
        if (std::ranges::count(line.families, type))
            return line.type;
    return EGameDeviceType::NotSelected;
}

EGameDeviceType SensorUtils::GetEDeviceSelectionFromDevType(EDeviceType type) {
    return GetEDeviceSelectionFromDevType(ConvertSensorFamily(type));
}

std::vector<device_sdk::SensorFamily> SensorUtils::GetSensorFilter(EGameDeviceType deviceType) {
    auto line = std::ranges::find(AllDeviceTypeFamilies(), deviceType, &DeviceTypeFamilies::type);
    if (line == AllDeviceTypeFamilies().end())
        throw std::logic_error("GetSensorFilter for " + EnumName(deviceType));
    return line->families;
}

std::vector<device_sdk::SensorFamily>
SensorUtils::GetSensorFilter(const std::vector<EGameDeviceType>& availableDeviceTypes) {
    std::vector<device_sdk::SensorFamily> families;
    for (auto type : availableDeviceTypes)
        std::ranges::copy(GetSensorFilter(type), std::back_inserter(families));
    return families;
}

std::vector<device_sdk::SensorFamily> SensorUtils::GetSensorFilter(const std::vector<EDeviceType>& customFilter) {
    std::vector<device_sdk::SensorFamily> families;
    for (auto type : customFilter)
        if (auto family = ConvertSensorFamily(type); IsKnownEnumValue(family))
            families.push_back(family);
    return families;
}

int SensorUtils::ConvertSamplingFreqHz(device_sdk::SensorSamplingFrequency samplingFreq) {
    static constexpr std::array hertz = {10,   20,    100,   125,   250,   500,   1000,  2000, 4000,
                                         8000, 10000, 12000, 16000, 24000, 32000, 48000, 64000};
    auto code = size_t(samplingFreq);
    if (code >= hertz.size())
        throw std::logic_error(EnumName(samplingFreq));
    return hertz[code];
}

bool SensorUtils::IsDeviceNameForVlBlack(const std::string& name) {
    return engine::ContainsNoCase(name, DeviceNameVLBLack) || engine::ContainsNoCase(name, DeviceNameKESTA);
}

std::string SensorUtils::GetDeviceNameForUI(const records::DeviceInfo& info,
                                            records::LocalizationLanguage currentLang) {
    if (info.Type == EDeviceType::LEVeltraBlack || IsDeviceNameForVlBlack(info.Name))
        return std::string(currentLang == records::LocalizationLanguage::RU ? DeviceNameVLBLack : DeviceNameKESTA);
    if (info.Type == EDeviceType::LEVeltraPro)
        return std::string(DeviceNameVL2Pro);
    if (info.Type == EDeviceType::LEVeltraSorel)
        return std::string(info.SensModel == 2   ? DeviceNameVL2Sorel
                           : info.SensModel == 3 ? DeviceNameVL2SorelPro
                                                 : DeviceNameVL2SorelDefault);
    if (info.Type == EDeviceType::LEVeltra2)
        return std::string(DeviceNameVL2);
    return info.Name;
}

std::string SensorUtils::GetDeviceNameForUI(const device_sdk::SensorInfo& info, int channelsCount,
                                            records::LocalizationLanguage currentLang) {
    return GetDeviceNameForUI(GetDeviceInfo(info, channelsCount), currentLang);
}

bool SensorUtils::CheckSensorInRange(const SensorPtr& sensor) {
    try {
        return sensor && sensor->State() == device_sdk::SensorState::StateInRange;
    } catch (...) {
        Log::Error("[SensorUtils][CheckSensorInRange] error (full ex below): " + engine::ErrorText());
        Log::Exception(std::current_exception());
        return false;
    }
}

std::optional<engine::Version> SensorUtils::ReadFirmwareVersion(const SensorPtr& sensor) {
    if (!CheckSensorInRange(sensor))
        return std::nullopt;
    auto firmware = sensor->Version();
    engine::Version version{int(firmware.FwMajor), int(firmware.FwMinor), int(firmware.FwPatch)};
    Log::Info("[DeviceProvider][ReadFirmwareVersion] Version '" + version.Text() + "'");
    return version;
}

Vl2EegChannelsInfo SensorUtils::ParseVl2EEGChannelInfo(const std::vector<device_sdk::EEGChannelInfo>& channelInfos) {
    using enum device_sdk::EEGChannelId;
    constexpr int needed = 4;
    Vl2EegChannelsInfo info;
    int recognised = 0;
    for (auto& channel : channelInfos) {
        int* index = channel.Id == EEGChIdO1   ? &info.O1
                     : channel.Id == EEGChIdO2 ? &info.O2
                     : channel.Id == EEGChIdT3 ? &info.T3
                     : channel.Id == EEGChIdT4 ? &info.T4
                                               : nullptr;
        if (!index) {
            Log::Warning(
                Format("[SensorUtils][ParseVl2EEGChannelInfo] Read unsupported ch id = {0}", EnumName(channel.Id)));
            continue;
        }
        *index = channel.Num;
        ++recognised;
    }
    if (recognised >= needed)
        return info;

    Log::Info("[SensorUtils][ParseVl2EEGChannelInfo] Can't parse O1-T4 channels, try get with i form 0 to 3");
    info.O1 = 0;
    int index = 1;
    for (int* each : {&info.O2, &info.T3, &info.T4}) {
        if (int(channelInfos.size()) > index && *each == 0)
            *each = index;
        ++index;
    }
    if (int(channelInfos.size()) < needed)
        Log::Error(Format("[SensorUtils][ParseVl2EEGChannelInfo] Wrong parsed channels count, needs >= {0} "
                          "(available = {1})!",
                          needed, channelInfos.size()));
    return info;
}

bool SensorUtils::IsSupportedParameterToWrite(const SensorPtr& sensor, device_sdk::SensorParameter param) {
    if (!CheckSensorInRange(sensor))
        return false;
    for (auto& parameter : sensor->Parameters())
        if (parameter.Param == param && parameter.ParamAccess == device_sdk::SensorParamAccess::ParamAccessReadWrite)
            return true;
    Log::Error("[SensorUtils][IsSupportedParameterToWrite] return false for param " + EnumName(param));
    return false;
}

bool SensorUtils::TryActionIsSupportedParameterToWrite(const SensorPtr& sensor, device_sdk::SensorParameter param,
                                                       const std::function<void()>& act) {
    try {
        if (act && IsSupportedParameterToWrite(sensor, param))
            act();
        return true;
    } catch (...) {
        Log::Error("[SensorUtils][TryActionIsSupportedParameterToWrite] error (full ex below): " + engine::ErrorText());
        Log::Exception(std::current_exception());
        return false;
    }
}

} // namespace devices
