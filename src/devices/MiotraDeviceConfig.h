#pragma once

#include "device_sdk/SDKEnums.h"

/// Settings of body sensors, and corrections of their measurements.
namespace devices::MiotraDeviceConfig {

struct ChannelSettings {
    /// Offset in volts that is subtracted from each value of a first-generation body sensor. Without this correction,
    /// the signal wouldn't be 0 at rest.
    double DataDecreaseMt = 0.00006;
    double DataDecreaseMtNext = 0.00012;
};

struct DeviceSettings {
    device_sdk::MiotraSignalType SignalType = device_sdk::MiotraSignalType::EMG;
    device_sdk::SensorSamplingFrequency SamplingFreq = device_sdk::SensorSamplingFrequency::FrequencyHz500;
    device_sdk::SensorGain GainForNormal = device_sdk::SensorGain::SensorGain6;
    device_sdk::SensorGain GainForNext = device_sdk::SensorGain::SensorGain2;
    device_sdk::SensorDataOffset Offset = device_sdk::SensorDataOffset::DataOffset3;
    device_sdk::SensorExternalSwitchInput DefaultExternalSwitchState =
        device_sdk::SensorExternalSwitchInput::ExtSwInElectrodes;
    device_sdk::SensorADCInput ADCInputState = device_sdk::SensorADCInput::ADCInputResistance;
};

inline constexpr ChannelSettings Channel;
inline constexpr DeviceSettings Device;

} // namespace devices::MiotraDeviceConfig
