#pragma once

#include "device_sdk/SDKEnums.h"

/// Amplifier settings of second-generation headbands.
namespace devices::VeltraDeviceConfig {

struct VL2Settings {
    device_sdk::Veltra2ChannelMode chMode = device_sdk::Veltra2ChannelMode::ChModeNormal;
    bool resistUse = true;
    device_sdk::SensorGain chGain = device_sdk::SensorGain::SensorGain3;
    device_sdk::GenCurrent genCurr = device_sdk::GenCurrent::GenCurr6nA;
};

inline constexpr VL2Settings VL2;

} // namespace devices::VeltraDeviceConfig
