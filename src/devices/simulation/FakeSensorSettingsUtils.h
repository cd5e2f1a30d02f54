#pragma once

#include "devices/simulation/FakeSensorConnectContext.h"
#include "devices/simulation/FakeSensorSettings.h"

#include <string>
#include <string_view>

namespace devices::simulation {

/// Provides the descriptions and settings of the simulated sensors. Also converts the names of sensor variants, such as
/// "Veltra Sorel", to enum values and back.
class FakeSensorSettingsUtils {
public:
    static constexpr std::string_view NAME_VL = "Veltra";
    static constexpr std::string_view NAME_VL_SOREL = "Veltra Sorel";
    static constexpr std::string_view NAME_VLB = "Veltra Black";
    static constexpr std::string_view NAME_VLB_VL2 = "VLB";
    static constexpr std::string_view NAME_VL2_COMMON = "Veltra2 (Common Fake)";
    static constexpr std::string_view NAME_VL2_SOREL_4 = "VL2 sorel4";
    static constexpr std::string_view NAME_VL2_SOREL_8 = "VL2 sorel8";

    /// GetSensorInfo() and GetDefaultSensorConnectContext() throw if the family has no simulated device.
    static device_sdk::SensorInfo GetSensorInfo(device_sdk::SensorFamily sensFamily,
                                                const FakeSensorConnectContext& connectContext = {});
    static FakeSensorConnectContext GetDefaultSensorConnectContext(const device_sdk::SensorInfo& info);

    static std::string ConvertVlTypeToName(EFakeVeltraType type);
    static std::string ConvertVlbTypeToName(EakeVeltraBlackType type);
    static std::string ConvertVl2SorelTypeToName(EFakeVeltra2SorelType type);
    static EFakeVeltraType ConvertNameToVlType(std::string_view name);
    static EFakeVeltra2SorelType ConvertNameToVl2Type(std::string_view name);
    static EakeVeltraBlackType ConvertNameToVlbType(std::string_view name);

    static MiotraSensorSettings GetMtSettings();
    static VeltraSensorSettings GetVlSettings();
    static VeltraSensorSettings GetVlSorelSettings();
    static VeltraBlackSensorSettings GetVlbSettings();
    static VeltraBlackSensorSettings GetHeadbandSettings();
    static Veltra2SensorSettings GetVl2Settings();

    static device_sdk::EEGChannelInfo CreateEegChInfo(device_sdk::EEGChannelId id, device_sdk::EEGChannelType type,
                                                      const std::string& name, uint8_t num) {
        return {id, type, name, num};
    }
};

} // namespace devices::simulation
