#include "devices/simulation/FakeSensorSettingsUtils.h"

#include "devices/simulation/FakeExceptions.h"
#include "engine/core/EnumNames.h"

namespace devices::simulation {

using device_sdk::SensorInfo;
using enum device_sdk::SensorFamily;
using Utils = FakeSensorSettingsUtils;

std::string Utils::ConvertVlTypeToName(EFakeVeltraType type) {
    return std::string(type == EFakeVeltraType::Sorel ? NAME_VL_SOREL : NAME_VL);
}
std::string Utils::ConvertVlbTypeToName(EakeVeltraBlackType type) {
    return std::string(type == EakeVeltraBlackType::VLB2 ? NAME_VLB_VL2 : NAME_VLB);
}
std::string Utils::ConvertVl2SorelTypeToName(EFakeVeltra2SorelType type) {
    return std::string(type == EFakeVeltra2SorelType::Sorel8 ? NAME_VL2_SOREL_8 : NAME_VL2_SOREL_4);
}
EFakeVeltraType Utils::ConvertNameToVlType(std::string_view name) {
    return name == NAME_VL_SOREL ? EFakeVeltraType::Sorel : EFakeVeltraType::Normal;
}
EFakeVeltra2SorelType Utils::ConvertNameToVl2Type(std::string_view name) {
    return name == NAME_VL2_SOREL_8 ? EFakeVeltra2SorelType::Sorel8 : EFakeVeltra2SorelType::Sorel4;
}
EakeVeltraBlackType Utils::ConvertNameToVlbType(std::string_view name) {
    return name == NAME_VLB_VL2 ? EakeVeltraBlackType::VLB2 : EakeVeltraBlackType::Normal;
}

static SensorInfo VeltraInfo(EFakeVeltraType type) {
    auto name = Utils::ConvertVlTypeToName(type);
    if (type == EFakeVeltraType::Normal)
        return {SensorLEVeltra, 0, name, "F4:BB:7D:B5:DE:06", "130021", false, 0};
    if (type == EFakeVeltraType::Sorel)
        return {SensorLEVeltra, 0, name, "F4:BB:7D:B5:DE:07", "450015", false, 0};
    throw FakeSensorNotSupportedException("SensorLEVeltra + " + engine::EnumName(type));
}

static SensorInfo VeltraBlackInfo(EakeVeltraBlackType type) {
    auto name = Utils::ConvertVlbTypeToName(type);
    if (type == EakeVeltraBlackType::Normal)
        return {SensorLEVeltraBlack, 0, name, "F4:BB:7D:B5:DE:08", "130021", true, 0};
    if (type == EakeVeltraBlackType::VLB2)
        return {SensorLEVeltraBlack, 3, name, "E3:72:8B:D5:58:0F", "000CF850", true, 0};
    throw FakeSensorNotSupportedException("SensorLEVeltraBlack + " + engine::EnumName(type));
}

SensorInfo Utils::GetSensorInfo(device_sdk::SensorFamily sensFamily, const FakeSensorConnectContext& connectContext) {
    switch (sensFamily) {
    case SensorLEMiotra:
        return {sensFamily, 3, "Miotra_White", "ED:F0:47:4F:B6:05", "11012D", false, 0};
    case SensorLEPinnet:
        return {sensFamily, 0, "Pinnet_White", "F3:97:65:5A:95:2A", "111229", false, 0};
    case SensorLEVeltra:
        return VeltraInfo(connectContext.vlType);
    case SensorLEVeltraBlack:
        return VeltraBlackInfo(connectContext.vlbType);
    case SensorLEHeadband:
        return {sensFamily, 6, "Headband", "E9:C0:41:5B:91:1D", "820873", true, 0};
    case SensorLEMiotraNext:
        return {sensFamily, 2, "MiotraNext", "E3:E3:70:F0:60:DA", "00000000", false, 0};
    case SensorLEVeltra2:
        return {sensFamily, 2, std::string(NAME_VL2_COMMON), "D9:D9:A9:A1:89:4D", "0403002D", false, -68};
    case SensorLEVeltraPro:
        return {sensFamily, 2, std::string(NAME_VL2_COMMON), "D9:D9:A9:A1:89:4E", "0403002E", false, -68};
    case SensorLEVeltraSorel:
        return {sensFamily, 2,  ConvertVl2SorelTypeToName(connectContext.vl2SorelType), "D9:D9:A9:A1:89:4F", "0403002F",
                false,      -68};
    default:
        throw FakeSensorNotSupportedException("GetSensorInfo for " + engine::EnumName(sensFamily) + " not impl");
    }
}

FakeSensorConnectContext Utils::GetDefaultSensorConnectContext(const SensorInfo& info) {
    switch (info.SensFamily) {
    case SensorLEMiotra:
    case SensorLEPinnet:
    case SensorLEVeltra:
    case SensorLEVeltraBlack:
    case SensorLEHeadband:
    case SensorLEMiotraNext:
    case SensorLEVeltra2:
    case SensorLEVeltraPro:
    case SensorLEVeltraSorel:
        break;
    default:
        throw FakeSensorNotSupportedException("GetDefaultSensorConnectContext for " +
                                              engine::EnumName(info.SensFamily) + " not impl");
    }
    FakeSensorConnectContext context;
    context.vlType = ConvertNameToVlType(info.Name);
    context.vl2SorelType = ConvertNameToVl2Type(info.Name);
    context.vlbType = ConvertNameToVlbType(info.Name);
    if (info.SensFamily == SensorLEVeltraBlack && context.vlbType == EakeVeltraBlackType::Normal) {
        context.isCanPair = false;
        context.neededConnectFailCount = 1;
    }
    return context;
}

static SensorMainSettings SettingsWithFirmwareVersion(uint32_t major, uint32_t minor, uint32_t patch) {
    SensorMainSettings settings;
    settings.version = {major, minor, patch, 0, 0, 0, 0};
    return settings;
}

MiotraSensorSettings Utils::GetMtSettings() {
    MiotraSensorSettings settings;
    settings.mainSettings = SettingsWithFirmwareVersion(50, 11, 50);
    settings.mainSettings.samplingFrequency = device_sdk::SensorSamplingFrequency::FrequencyHz1000;
    settings.mainSettings.dataOffset = device_sdk::SensorDataOffset::DataOffset3;
    return settings;
}

VeltraSensorSettings Utils::GetVlSettings() {
    return {SettingsWithFirmwareVersion(65, 137, 1)};
}
VeltraSensorSettings Utils::GetVlSorelSettings() {
    return {SettingsWithFirmwareVersion(138, 0, 0)};
}

VeltraBlackSensorSettings Utils::GetVlbSettings() {
    VeltraBlackSensorSettings settings;
    settings.mainSettings = SettingsWithFirmwareVersion(65, 137, 1);
    return settings;
}

VeltraBlackSensorSettings Utils::GetHeadbandSettings() {
    VeltraBlackSensorSettings settings;
    settings.mainSettings = SettingsWithFirmwareVersion(4, 8, 4);
    return settings;
}

Veltra2SensorSettings Utils::GetVl2Settings() {
    using enum device_sdk::EEGChannelId;
    constexpr auto ref = device_sdk::EEGChannelType::EEGChTypeRef;
    constexpr size_t channels = 4;
    Veltra2SensorSettings settings;
    settings.mainSettings = SettingsWithFirmwareVersion(1, 8, 0);
    settings.samplingFrequencyResist = device_sdk::SensorSamplingFrequency::FrequencyHz10;
    settings.samplingFrequencyMems = device_sdk::SensorSamplingFrequency::FrequencyUnsupported;
    settings.samplingFrequencyFpg = device_sdk::SensorSamplingFrequency::FrequencyUnsupported;
    settings.SupportedChannelsVeltra2 = {
        CreateEegChInfo(EEGChIdO1, ref, "O1", 3), CreateEegChInfo(EEGChIdO2, ref, "O2", 0),
        CreateEegChInfo(EEGChIdT3, ref, "T3", 1), CreateEegChInfo(EEGChIdT4, ref, "T4", 2)};
    auto& amplifier = settings.AmplifierParamVeltra2;
    amplifier.ChSignalMode.assign(channels, device_sdk::Veltra2ChannelMode::ChModeNormal);
    amplifier.ChResistUse.assign(channels, true);
    amplifier.ChGain.assign(channels, device_sdk::SensorGain::SensorGain6);
    amplifier.Current = device_sdk::GenCurrent::GenCurr6nA;
    return settings;
}

} // namespace devices::simulation
