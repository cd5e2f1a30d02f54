#pragma once

#include "device_sdk/SDKEnums.h"

#include <cstdint>
#include <string>
#include <vector>

namespace device_sdk {

// These types of the sensor library are used without conversion.
using synaptasdk2::Accelerometer;
using synaptasdk2::FPGData;
using synaptasdk2::Gyroscope;
using synaptasdk2::HeadbandResistData;
using synaptasdk2::HeadbandSignalData;
using synaptasdk2::MEMSData;
using synaptasdk2::MiotraEnvelopeData;
using synaptasdk2::MiotraMotionAssistantParams;
using synaptasdk2::MiotraMotionCounterParam;
using synaptasdk2::MiotraStimulationParams;
using synaptasdk2::MiotraStimulatorMAState;
using synaptasdk2::ParameterInfo;
using synaptasdk2::QuaternionData;
using synaptasdk2::SdkHandle;
using synaptasdk2::SensorDiskInfo;
using synaptasdk2::SensorVersion;
using synaptasdk2::StimulPhase;
using synaptasdk2::VantorFSStatus;
using synaptasdk2::VeltraResistData;
using synaptasdk2::VeltraSignalData;

/// The result of a call to the sensor library.
struct OpStatus {
    bool Success = false;
    uint32_t Error = 0;
    std::string ErrorMsg;
};

/// A sensor that a scan has found.
struct SensorInfo {
    SensorFamily SensFamily = SensorFamily::SensorUnknown;
    uint8_t SensModel = 0;
    std::string Name;
    std::string Address;
    std::string SerialNumber;
    bool PairingRequired = false;
    int16_t RSSI = 0;
};

struct EEGChannelInfo {
    EEGChannelId Id = EEGChannelId::EEGChIdUnknown;
    EEGChannelType ChType = EEGChannelType::EEGChTypeSingleA1;
    std::string Name;
    uint8_t Num = 0; ///< index of the channel's value in each sample
};

struct SensorFileInfo {
    std::string FileName;
    uint32_t FileSize = 0;
    uint16_t ModifiedYear = 0;
    uint8_t ModifiedMonth = 0;
    uint8_t ModifiedDayOfMonth = 0;
    uint8_t ModifiedHour = 0;
    uint8_t ModifiedMin = 0;
    uint8_t ModifiedSec = 0;
    uint8_t Attribute = 0;
};

/// Amplifier settings of a second-generation headband. The lists have one element per channel.
struct Veltra2AmplifierParam {
    std::vector<Veltra2ChannelMode> ChSignalMode;
    std::vector<bool> ChResistUse;
    std::vector<SensorGain> ChGain;
    GenCurrent Current = GenCurrent::GenCurr0nA;
};

struct Veltra2AmplifierParamNative {
    std::vector<Veltra2ChannelMode> ChSignalMode;
    std::vector<uint8_t> ChResistUse;
    std::vector<SensorGain> ChGain;
    GenCurrent Current = GenCurrent::GenCurr0nA;
};

struct VantorAmplifierParam {
    bool ReferentResistMesureAllow = false;
    SensorSamplingFrequency Frequency = SensorSamplingFrequency::FrequencyHz10;
    EEGRefMode ReferentMode = EEGRefMode::RefHeadTop;
    std::vector<EEGChannelMode> ChannelMode;
    std::vector<SensorGain> ChannelGain;
};

struct VantorAmplifierParamNative {
    uint8_t ReferentResistMesureAllow = 0;
    SensorSamplingFrequency Frequency = SensorSamplingFrequency::FrequencyHz10;
    EEGRefMode ReferentMode = EEGRefMode::RefHeadTop;
    std::vector<EEGChannelMode> ChannelMode;
    std::vector<SensorGain> ChannelGain;
};

/// Consecutive samples of one channel.
struct MiotraSignalData {
    uint32_t PackNum = 0;
    std::vector<double> Samples;
};
struct MiotraRespirationData {
    uint32_t PackNum = 0;
    std::vector<double> Samples;
};
struct MiotraNextChannelData {
    uint32_t PackNum = 0;
    std::vector<double> Samples;
};

/// Simultaneous samples, one for each channel.
struct SignalChannelsData {
    uint32_t PackNum = 0;
    uint8_t Marker = 0;
    std::vector<double> Samples;
};

struct ResistRefChannelsData {
    uint32_t PackNum = 0;
    std::vector<double> Samples;
    std::vector<double> Referents;
};

struct ResistChannelsData {
    uint32_t PackNum = 0;
    double A1 = 0;
    double A2 = 0;
    double Bias = 0;
    std::vector<double> Values;
};

struct SensorFileData {
    uint32_t OffsetStart = 0;
    uint32_t DataAmount = 0;
    std::vector<uint8_t> Data;
};

} // namespace device_sdk
