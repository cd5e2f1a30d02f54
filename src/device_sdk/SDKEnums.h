#pragma once

#include "synaptasdk2.h"

#include <boost/describe.hpp>

// Descriptions of enums, so that their values can be logged by name.
namespace synaptasdk2 {

BOOST_DESCRIBE_ENUM(SensorFamily, SensorUnknown, SensorLEMiotra, SensorLEPinnet, SensorLEVeltra, SensorLEVeltraBlack,
                    SensorLEHeadband, SensorLEVantor, SensorLEMiotraNext, SensorLEVeltra2, SensorLEVeltraPro,
                    SensorLEVeltraSorel)
BOOST_DESCRIBE_ENUM(SensorFeature, FeatureSignal, FeatureMEMS, FeatureCurrentStimulator, FeatureRespiration,
                    FeatureResist, FeatureFPG, FeatureEnvelope, FeaturePhotoStimulator, FeatureAcousticStimulator,
                    FeatureFlashCard)
BOOST_DESCRIBE_ENUM(SensorCommand, CommandStartSignal, CommandStopSignal, CommandStartResist, CommandStopResist,
                    CommandStartMEMS, CommandStopMEMS, CommandStartRespiration, CommandStopRespiration,
                    CommandStartCurrentStimulation, CommandStopCurrentStimulation, CommandEnableMotionAssistant,
                    CommandDisableMotionAssistant, CommandFindMe, CommandStartAngle, CommandStopAngle,
                    CommandCalibrateMEMS, CommandResetQuaternion, CommandStartEnvelope, CommandStopEnvelope,
                    CommandResetMotionCounter, CommandCalibrateStimulation, CommandIdle, CommandPowerDown,
                    CommandStartFPG, CommandStopFPG, CommandStartSignalAndResist, CommandStopSignalAndResist,
                    CommandStartPhotoStimulation, CommandStopPhotoStimulation, CommandStartAcousticStimulation,
                    CommandStopAcousticStimulation, CommandFileSystemEnable, CommandFileSystemDisable,
                    CommandFileSystemStreamClose, CommandStartCalibrateSignal, CommandStopCalibrateSignal,
                    CommandPhotoStimEnable, CommandPhotoStimDisable)
BOOST_DESCRIBE_ENUM(SensorParameter, ParameterName, ParameterState, ParameterAddress, ParameterSerialNumber,
                    ParameterHardwareFilterState, ParameterFirmwareMode, ParameterSamplingFrequency, ParameterGain,
                    ParameterOffset, ParameterExternalSwitchState, ParameterADCInputState, ParameterAccelerometerSens,
                    ParameterGyroscopeSens, ParameterStimulatorAndMAState, ParameterStimulatorParamPack,
                    ParameterMotionAssistantParamPack, ParameterFirmwareVersion, ParameterMEMSCalibrationStatus,
                    ParameterMotionCounterParamPack, ParameterMotionCounter, ParameterBattPower, ParameterSensorFamily,
                    ParameterSensorMode, ParameterIrAmplitude, ParameterRedAmplitude, ParameterEnvelopeAvgWndSz,
                    ParameterEnvelopeDecimation, ParameterSamplingFrequencyResist, ParameterSamplingFrequencyMEMS,
                    ParameterSamplingFrequencyFPG, ParameterAmplifier, ParameterSensorChannels,
                    ParameterSamplingFrequencyResp, ParameterSurveyId, ParameterFileSystemStatus,
                    ParameterFileSystemDiskInfo, ParameterReferentsShort, ParameterReferentsGround,
                    ParameterSamplingFrequencyEnvelope, ParameterChannelConfiguration, ParameterElectrodeState,
                    ParameterChannelResistConfiguration, ParameterBattVoltage, ParameterPhotoStimTimeDefer,
                    ParameterPhotoStimSyncState, ParameterSensorPhotoStim, ParameterPhotoStimMode)
BOOST_DESCRIBE_ENUM(SensorParamAccess, ParamAccessRead, ParamAccessReadWrite, ParamAccessReadNotify, ParamAccessWrite)
BOOST_DESCRIBE_ENUM(SensorState, StateInRange, StateOutOfRange)
BOOST_DESCRIBE_ENUM(SensorSamplingFrequency, FrequencyHz10, FrequencyHz20, FrequencyHz100, FrequencyHz125,
                    FrequencyHz250, FrequencyHz500, FrequencyHz1000, FrequencyHz2000, FrequencyHz4000, FrequencyHz8000,
                    FrequencyHz10000, FrequencyHz12000, FrequencyHz16000, FrequencyHz24000, FrequencyHz32000,
                    FrequencyHz48000, FrequencyHz64000, FrequencyUnsupported)
BOOST_DESCRIBE_ENUM(SensorFilter, FilterHPFBwhLvl1CutoffFreq1Hz, FilterHPFBwhLvl1CutoffFreq5Hz,
                    FilterBSFBwhLvl2CutoffFreq45_55Hz, FilterBSFBwhLvl2CutoffFreq55_65Hz,
                    FilterHPFBwhLvl2CutoffFreq10Hz, FilterLPFBwhLvl2CutoffFreq400Hz, FilterHPFBwhLvl2CutoffFreq80Hz,
                    FilterUnknown)
BOOST_DESCRIBE_ENUM(SensorAmpMode, Invalid, PowerDown, Idle, Signal, Resist, SignalResist, Envelope)
BOOST_DESCRIBE_ENUM(MiotraElectrodeState, ElStNormal, ElStHighResistance, ElStDetached)
BOOST_DESCRIBE_ENUM(SensorExternalSwitchInput, ExtSwInElectrodesRespUSB, ExtSwInElectrodes, ExtSwInUSB, ExtSwInRespUSB,
                    ExtSwInShort, ExtSwInUnknown)
BOOST_DESCRIBE_ENUM(EEGChannelId, EEGChIdUnknown, EEGChIdO1, EEGChIdP3, EEGChIdC3, EEGChIdF3, EEGChIdFp1, EEGChIdT5,
                    EEGChIdT3, EEGChIdF7, EEGChIdF8, EEGChIdT4, EEGChIdT6, EEGChIdFp2, EEGChIdF4, EEGChIdC4, EEGChIdP4,
                    EEGChIdO2, EEGChIdD1, EEGChIdD2, EEGChIdOZ, EEGChIdPZ, EEGChIdCZ, EEGChIdFZ, EEGChIdFpZ, EEGChIdD3)

} // namespace synaptasdk2

namespace device_sdk {

using synaptasdk2::EEGChannelId;
using synaptasdk2::EEGChannelMode;
using synaptasdk2::EEGChannelType;
using synaptasdk2::EEGRefMode;
using synaptasdk2::GenCurrent;
using synaptasdk2::IrAmplitude;
using synaptasdk2::MiotraColorType;
using synaptasdk2::MiotraElectrodeState;
using synaptasdk2::MiotraMotionAssistantLimb;
using synaptasdk2::MiotraNextChCfg;
using synaptasdk2::MiotraSignalType;
using synaptasdk2::MiotraStimulatorState;
using synaptasdk2::RedAmplitude;
using synaptasdk2::SensorAccelerometerSensitivity;
using synaptasdk2::SensorADCInput;
using synaptasdk2::SensorAmpMode;
using synaptasdk2::SensorCommand;
using synaptasdk2::SensorDataOffset;
using synaptasdk2::SensorExternalSwitchInput;
using synaptasdk2::SensorFamily;
using synaptasdk2::SensorFeature;
using synaptasdk2::SensorFilter;
using synaptasdk2::SensorFirmwareMode;
using synaptasdk2::SensorFSIOStatus;
using synaptasdk2::SensorFSStatus;
using synaptasdk2::SensorFSStreamStatus;
using synaptasdk2::SensorGain;
using synaptasdk2::SensorGyroscopeSensitivity;
using synaptasdk2::SensorParamAccess;
using synaptasdk2::SensorParameter;
using synaptasdk2::SensorSamplingFrequency;
using synaptasdk2::SensorState;
using synaptasdk2::SensorStimulMode;
using synaptasdk2::SensorStimulSyncState;
using synaptasdk2::Veltra2ChannelMode;

} // namespace device_sdk
