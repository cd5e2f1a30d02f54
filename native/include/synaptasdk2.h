#pragma once

/* The sensor library: finds sensors, connects them, and delivers their measurements.
 *
 * Functions that return a uint8_t return non-zero on success. The parameter `status` receives the reason of a failure.
 * Calls fail if a handle is 0, freed or unknown. Lists and texts are written into the caller's buffer. The count of a
 * list must contain the buffer's capacity, and is set to the number of entries. Texts are UTF-8 and end with NUL.
 *
 * Callbacks run one at a time, on a thread of the library, and may call the library. Their data is valid only until
 * they return. After a callback was removed, it is never called again. The remove function waits until the callback
 * has returned, unless it is called by a callback. Removing 0 does nothing. */

#include <assert.h>
#include <stddef.h>
#include <stdint.h>

#define SDK_API __attribute__((visibility("default")))

#ifdef __cplusplus
#define SDK_ENUM(name, type) enum class name : type
namespace synaptasdk2 {
extern "C" {
#else
#define SDK_ENUM(name, type)                                                                                           \
    typedef type name;                                                                                                 \
    enum
#endif

enum {
    ErrMsgLen = 512,
    SensorNameLen = 256,
    SensorAdrLen = 128,
    SensorSNLen = 128,
    SensorChannelNameLen = 8,
    FileNameMaxLen = 64,
    VantorMaxChCount = 24,
    BrevikMaxChCount = 8,
    Veltra2MaxChCount = 8,
    PhotoStimMaxProgrammsCount = 16
};

/* clang-format off */

SDK_ENUM(SensorFamily, uint8_t) {
    SensorUnknown = 0, SensorLEMiotra = 1, SensorLEPinnet = 2, SensorLEVeltra = 3, SensorLEVeltraBlack = 4,
    SensorLEHeadband = 11, SensorLEVantor = 14, SensorLEMiotraNext = 15, SensorLEVeltra2 = 18, SensorLEVeltraPro = 19,
    SensorLEVeltraSorel = 20
};

SDK_ENUM(SensorFeature, int8_t) {
    FeatureSignal, FeatureMEMS, FeatureCurrentStimulator, FeatureRespiration, FeatureResist, FeatureFPG,
    FeatureEnvelope, FeaturePhotoStimulator, FeatureAcousticStimulator, FeatureFlashCard
};

SDK_ENUM(SensorFirmwareMode, int8_t) {
    ModeBootloader, ModeApplication
};

SDK_ENUM(SensorCommand, int8_t) {
    CommandStartSignal = 0, CommandStopSignal, CommandStartResist, CommandStopResist, CommandStartMEMS,
    CommandStopMEMS, CommandStartRespiration, CommandStopRespiration, CommandStartCurrentStimulation,
    CommandStopCurrentStimulation, CommandEnableMotionAssistant = 10, CommandDisableMotionAssistant, CommandFindMe,
    CommandStartAngle, CommandStopAngle, CommandCalibrateMEMS, CommandResetQuaternion, CommandStartEnvelope,
    CommandStopEnvelope, CommandResetMotionCounter, CommandCalibrateStimulation = 20, CommandIdle, CommandPowerDown,
    CommandStartFPG, CommandStopFPG, CommandStartSignalAndResist, CommandStopSignalAndResist,
    CommandStartPhotoStimulation, CommandStopPhotoStimulation, CommandStartAcousticStimulation,
    CommandStopAcousticStimulation = 30, CommandFileSystemEnable, CommandFileSystemDisable,
    CommandFileSystemStreamClose, CommandStartCalibrateSignal, CommandStopCalibrateSignal, CommandPhotoStimEnable,
    CommandPhotoStimDisable
};

SDK_ENUM(SensorParameter, int8_t) {
    ParameterName = 0, ParameterState, ParameterAddress, ParameterSerialNumber, ParameterHardwareFilterState,
    ParameterFirmwareMode, ParameterSamplingFrequency, ParameterGain, ParameterOffset, ParameterExternalSwitchState,
    ParameterADCInputState = 10, ParameterAccelerometerSens, ParameterGyroscopeSens, ParameterStimulatorAndMAState,
    ParameterStimulatorParamPack, ParameterMotionAssistantParamPack, ParameterFirmwareVersion,
    ParameterMEMSCalibrationStatus, ParameterMotionCounterParamPack, ParameterMotionCounter, ParameterBattPower = 20,
    ParameterSensorFamily, ParameterSensorMode, ParameterIrAmplitude, ParameterRedAmplitude, ParameterEnvelopeAvgWndSz,
    ParameterEnvelopeDecimation, ParameterSamplingFrequencyResist, ParameterSamplingFrequencyMEMS,
    ParameterSamplingFrequencyFPG, ParameterAmplifier = 30, ParameterSensorChannels, ParameterSamplingFrequencyResp,
    ParameterSurveyId, ParameterFileSystemStatus, ParameterFileSystemDiskInfo, ParameterReferentsShort,
    ParameterReferentsGround, ParameterSamplingFrequencyEnvelope, ParameterChannelConfiguration,
    ParameterElectrodeState = 40, ParameterChannelResistConfiguration, ParameterBattVoltage,
    ParameterPhotoStimTimeDefer, ParameterPhotoStimSyncState, ParameterSensorPhotoStim, ParameterPhotoStimMode
};

SDK_ENUM(SensorParamAccess, int8_t) {
    ParamAccessRead, ParamAccessReadWrite, ParamAccessReadNotify, ParamAccessWrite
};

SDK_ENUM(SensorState, int8_t) {
    StateInRange, StateOutOfRange
};

SDK_ENUM(SensorSamplingFrequency, uint8_t) {
    FrequencyHz10 = 0, FrequencyHz20 = 1, FrequencyHz100 = 2, FrequencyHz125 = 3, FrequencyHz250 = 4,
    FrequencyHz500 = 5, FrequencyHz1000 = 6, FrequencyHz2000 = 7, FrequencyHz4000 = 8, FrequencyHz8000 = 9,
    FrequencyHz10000 = 10, FrequencyHz12000 = 11, FrequencyHz16000 = 12, FrequencyHz24000 = 13, FrequencyHz32000 = 14,
    FrequencyHz48000 = 15, FrequencyHz64000 = 16, FrequencyUnsupported = 255
};

SDK_ENUM(SensorGain, int8_t) {
    SensorGain1, SensorGain2, SensorGain3, SensorGain4, SensorGain6, SensorGain8, SensorGain12, SensorGain5,
    SensorGain2x, SensorGain4x, SensorGainUnsupported
};

SDK_ENUM(SensorDataOffset, uint8_t) {
    DataOffset0 = 0, DataOffset1 = 1, DataOffset2 = 2, DataOffset3 = 3, DataOffset4 = 4, DataOffset5 = 5,
    DataOffset6 = 6, DataOffset7 = 7, DataOffset8 = 8, DataOffsetUnsupported = 255
};

SDK_ENUM(SensorAccelerometerSensitivity, int8_t) {
    AccSens2g, AccSens4g, AccSens8g, AccSens16g, AccSensUnsupported
};

SDK_ENUM(SensorGyroscopeSensitivity, int8_t) {
    GyroSens250Grad, GyroSens500Grad, GyroSens1000Grad, GyroSens2000Grad, GyroSensUnsupported
};

SDK_ENUM(SensorFilter, uint16_t) {
    FilterHPFBwhLvl1CutoffFreq1Hz = 0, FilterHPFBwhLvl1CutoffFreq5Hz = 1, FilterBSFBwhLvl2CutoffFreq45_55Hz = 2,
    FilterBSFBwhLvl2CutoffFreq55_65Hz = 3, FilterHPFBwhLvl2CutoffFreq10Hz = 4, FilterLPFBwhLvl2CutoffFreq400Hz = 5,
    FilterHPFBwhLvl2CutoffFreq80Hz = 6, FilterUnknown = 255
};

SDK_ENUM(SensorAmpMode, uint8_t) {
    Invalid, PowerDown, Idle, Signal, Resist, SignalResist, Envelope
};

SDK_ENUM(IrAmplitude, uint8_t) {
    IrAmp0 = 0, IrAmp14 = 1, IrAmp28 = 2, IrAmp42 = 3, IrAmp56 = 4, IrAmp70 = 5, IrAmp84 = 6, IrAmp100 = 7,
    IrAmpUnsupported = 255
};

SDK_ENUM(RedAmplitude, uint8_t) {
    RedAmp0 = 0, RedAmp14 = 1, RedAmp28 = 2, RedAmp42 = 3, RedAmp56 = 4, RedAmp70 = 5, RedAmp84 = 6, RedAmp100 = 7,
    RedAmpUnsupported = 255
};

SDK_ENUM(MiotraColorType, int32_t) {
    MiotraColorRed, MiotraColorYellow, MiotraColorBlue, MiotraColorWhite, MiotraColorUnknown
};

SDK_ENUM(MiotraElectrodeState, uint8_t) {
    ElStNormal, ElStHighResistance, ElStDetached
};

SDK_ENUM(SensorExternalSwitchInput, uint8_t) {
    ExtSwInElectrodesRespUSB = 0, ExtSwInElectrodes = 1, ExtSwInUSB = 2, ExtSwInRespUSB = 3, ExtSwInShort = 4,
    ExtSwInUnknown = 255
};

SDK_ENUM(GenCurrent, uint8_t) {
    GenCurr0nA = 0, GenCurr6nA = 1, GenCurr12nA = 2, GenCurr18nA = 3, GenCurr24nA = 4, GenCurr6uA = 5, GenCurr24uA = 6,
    Unsupported = 255
};

SDK_ENUM(SensorADCInput, int8_t) {
    ADCInputElectrodes, ADCInputShort, ADCInputTest, ADCInputResistance
};

SDK_ENUM(MiotraStimulatorState, uint8_t) {
    StimStateNoParams = 0, StimStateDisabled = 1, StimStateEnabled = 2, StimStateUnsupported = 255
};

SDK_ENUM(MiotraMotionAssistantLimb, uint8_t) {
    MALimbRightLeg = 0, MALimbLeftLeg = 1, MALimbRightArm = 2, MALimbLeftArm = 3, MALimbUnsupported = 255
};

SDK_ENUM(MiotraSignalType, int8_t) {
    EEG, EMG, ECG, EDA, StrainGaugeBreathing, ImpedanceBreathing, TenzoBreathing, Unknown
};

SDK_ENUM(EEGChannelType, uint8_t) {
    EEGChTypeSingleA1, EEGChTypeSingleA2, EEGChTypeDifferential, EEGChTypeRef
};

SDK_ENUM(EEGChannelId, uint8_t) {
    EEGChIdUnknown, EEGChIdO1, EEGChIdP3, EEGChIdC3, EEGChIdF3, EEGChIdFp1, EEGChIdT5, EEGChIdT3, EEGChIdF7, EEGChIdF8,
    EEGChIdT4, EEGChIdT6, EEGChIdFp2, EEGChIdF4, EEGChIdC4, EEGChIdP4, EEGChIdO2, EEGChIdD1, EEGChIdD2, EEGChIdOZ,
    EEGChIdPZ, EEGChIdCZ, EEGChIdFZ, EEGChIdFpZ, EEGChIdD3
};

SDK_ENUM(EEGChannelMode, uint8_t) {
    EEGChModeOff, EEGChModeShorted, EEGChModeSignalResist, EEGChModeSignal, EEGChModeTest
};

SDK_ENUM(EEGRefMode, uint8_t) {
    RefHeadTop = 1, RefA1A2 = 2
};

SDK_ENUM(SensorFSStatus, uint8_t) {
    FSStatusOK, FSStatusNoInit, FSStatusNoDisk, FSStatusProtect
};

SDK_ENUM(SensorFSIOStatus, uint8_t) {
    FSIOStatusNoError, FSIOStatusIOError, FSIOStatusTimeout
};

SDK_ENUM(SensorFSStreamStatus, uint8_t) {
    FSStreamStatusClosed, FSStreamStatusWrite, FSStreamStatusRead
};

SDK_ENUM(MiotraNextChCfg, uint8_t) {
    ChCfgRectification = 1, ChCfgTest = 2, ChCfgUnknown = 255
};

SDK_ENUM(Veltra2ChannelMode, uint8_t) {
    ChModeShort, ChModeNormal
};

SDK_ENUM(SensorStimulMode, uint8_t) {
    StimulModeInvalid, StimulModeStopped, StimulModePendingSync, StimulModeSynchronized, StimulModeStimProgrammRuning,
    StimulModeError
};

SDK_ENUM(SensorStimulSyncState, uint8_t) {
    StimulSyncNormal, StimulSyncTimeOut
};

/* clang-format on */

typedef uintptr_t SdkHandle;

/* The result of a call. Fill it with zeros before the call. */
typedef struct OpStatus {
    uint8_t Success;
    uint32_t Error;
    char ErrorMsg[ErrMsgLen];
} OpStatus;
static_assert(sizeof(OpStatus) == 520, "layout");
static_assert(offsetof(OpStatus, Error) == 4, "layout");
static_assert(offsetof(OpStatus, ErrorMsg) == 8, "layout");

/* A sensor that a scan has found. */
typedef struct SensorInfo {
    SensorFamily SensFamily;
    uint8_t SensModel;
    char Name[SensorNameLen];
    char Address[SensorAdrLen];
    char SerialNumber[SensorSNLen];
    uint8_t PairingRequired;
    int16_t RSSI;
} SensorInfo;
static_assert(sizeof(SensorInfo) == 518, "layout");
static_assert(offsetof(SensorInfo, SensModel) == 1, "layout");
static_assert(offsetof(SensorInfo, Name) == 2, "layout");
static_assert(offsetof(SensorInfo, Address) == 258, "layout");
static_assert(offsetof(SensorInfo, SerialNumber) == 386, "layout");
static_assert(offsetof(SensorInfo, PairingRequired) == 514, "layout");
static_assert(offsetof(SensorInfo, RSSI) == 516, "layout");

typedef struct ParameterInfo {
    SensorParameter Param;
    SensorParamAccess ParamAccess;
} ParameterInfo;
static_assert(sizeof(ParameterInfo) == 2, "layout");
static_assert(offsetof(ParameterInfo, ParamAccess) == 1, "layout");

typedef struct SensorVersion {
    uint32_t FwMajor;
    uint32_t FwMinor;
    uint32_t FwPatch;
    uint32_t HwMajor;
    uint32_t HwMinor;
    uint32_t HwPatch;
    uint32_t ExtMajor;
} SensorVersion;
static_assert(sizeof(SensorVersion) == 28, "layout");
static_assert(offsetof(SensorVersion, FwMinor) == 4, "layout");
static_assert(offsetof(SensorVersion, FwPatch) == 8, "layout");
static_assert(offsetof(SensorVersion, HwMajor) == 12, "layout");
static_assert(offsetof(SensorVersion, HwMinor) == 16, "layout");
static_assert(offsetof(SensorVersion, HwPatch) == 20, "layout");
static_assert(offsetof(SensorVersion, ExtMajor) == 24, "layout");

typedef struct MiotraStimulatorMAState {
    MiotraStimulatorState StimulatorState;
    MiotraStimulatorState MAState;
} MiotraStimulatorMAState;
static_assert(sizeof(MiotraStimulatorMAState) == 2, "layout");
static_assert(offsetof(MiotraStimulatorMAState, MAState) == 1, "layout");

typedef struct MiotraStimulationParams {
    uint8_t Current;
    uint16_t PulseWidth;
    uint8_t Frequency;
    uint16_t StimulusDuration;
} MiotraStimulationParams;
static_assert(sizeof(MiotraStimulationParams) == 8, "layout");
static_assert(offsetof(MiotraStimulationParams, PulseWidth) == 2, "layout");
static_assert(offsetof(MiotraStimulationParams, Frequency) == 4, "layout");
static_assert(offsetof(MiotraStimulationParams, StimulusDuration) == 6, "layout");

typedef struct MiotraMotionAssistantParams {
    uint8_t GyroStart;
    uint8_t GyroStop;
    MiotraMotionAssistantLimb Limb;
    uint8_t MinPauseMs;
} MiotraMotionAssistantParams;
static_assert(sizeof(MiotraMotionAssistantParams) == 4, "layout");
static_assert(offsetof(MiotraMotionAssistantParams, GyroStop) == 1, "layout");
static_assert(offsetof(MiotraMotionAssistantParams, Limb) == 2, "layout");
static_assert(offsetof(MiotraMotionAssistantParams, MinPauseMs) == 3, "layout");

typedef struct MiotraMotionCounterParam {
    uint16_t InsenseThresholdMG;
    uint16_t InsenseThresholdSample;
} MiotraMotionCounterParam;
static_assert(sizeof(MiotraMotionCounterParam) == 4, "layout");
static_assert(offsetof(MiotraMotionCounterParam, InsenseThresholdSample) == 2, "layout");

typedef struct VantorFSStatus {
    SensorFSStatus Status;
    SensorFSIOStatus IOStatus;
    SensorFSStreamStatus StreamStatus;
    uint8_t AutosaveSignal;
} VantorFSStatus;
static_assert(sizeof(VantorFSStatus) == 4, "layout");
static_assert(offsetof(VantorFSStatus, IOStatus) == 1, "layout");
static_assert(offsetof(VantorFSStatus, StreamStatus) == 2, "layout");
static_assert(offsetof(VantorFSStatus, AutosaveSignal) == 3, "layout");

typedef struct SensorDiskInfo {
    uint64_t TotalSize;
    uint64_t FreeSize;
} SensorDiskInfo;
static_assert(sizeof(SensorDiskInfo) == 16, "layout");
static_assert(offsetof(SensorDiskInfo, FreeSize) == 8, "layout");

typedef struct StimulPhase {
    double Frequency;
    double Power;
    double Pulse;
    double StimulDuration;
    double Pause;
} StimulPhase;
static_assert(sizeof(StimulPhase) == 40, "layout");
static_assert(offsetof(StimulPhase, Power) == 8, "layout");
static_assert(offsetof(StimulPhase, Pulse) == 16, "layout");
static_assert(offsetof(StimulPhase, StimulDuration) == 24, "layout");
static_assert(offsetof(StimulPhase, Pause) == 32, "layout");

typedef struct EEGChannelInfo {
    EEGChannelId Id;
    EEGChannelType ChType;
    char Name[SensorChannelNameLen];
    uint8_t Num;
} EEGChannelInfo;
static_assert(sizeof(EEGChannelInfo) == 11, "layout");
static_assert(offsetof(EEGChannelInfo, ChType) == 1, "layout");
static_assert(offsetof(EEGChannelInfo, Name) == 2, "layout");
static_assert(offsetof(EEGChannelInfo, Num) == 10, "layout");

typedef struct SensorFileInfo {
    char FileName[FileNameMaxLen];
    uint32_t FileSize;
    uint16_t ModifiedYear;
    uint8_t ModifiedMonth;
    uint8_t ModifiedDayOfMonth;
    uint8_t ModifiedHour;
    uint8_t ModifiedMin;
    uint8_t ModifiedSec;
    uint8_t Attribute;
} SensorFileInfo;
static_assert(sizeof(SensorFileInfo) == 76, "layout");
static_assert(offsetof(SensorFileInfo, FileSize) == 64, "layout");
static_assert(offsetof(SensorFileInfo, ModifiedYear) == 68, "layout");
static_assert(offsetof(SensorFileInfo, ModifiedMonth) == 70, "layout");
static_assert(offsetof(SensorFileInfo, ModifiedDayOfMonth) == 71, "layout");
static_assert(offsetof(SensorFileInfo, ModifiedHour) == 72, "layout");
static_assert(offsetof(SensorFileInfo, ModifiedMin) == 73, "layout");
static_assert(offsetof(SensorFileInfo, ModifiedSec) == 74, "layout");
static_assert(offsetof(SensorFileInfo, Attribute) == 75, "layout");

typedef struct Veltra2AmplifierParamNative {
    Veltra2ChannelMode ChSignalMode[Veltra2MaxChCount];
    uint8_t ChResistUse[Veltra2MaxChCount];
    SensorGain ChGain[Veltra2MaxChCount];
    GenCurrent Current;
} Veltra2AmplifierParamNative;
static_assert(sizeof(Veltra2AmplifierParamNative) == 25, "layout");
static_assert(offsetof(Veltra2AmplifierParamNative, ChResistUse) == 8, "layout");
static_assert(offsetof(Veltra2AmplifierParamNative, ChGain) == 16, "layout");
static_assert(offsetof(Veltra2AmplifierParamNative, Current) == 24, "layout");

typedef struct VantorAmplifierParamNative {
    uint8_t ReferentResistMesureAllow;
    SensorSamplingFrequency Frequency;
    EEGRefMode ReferentMode;
    EEGChannelMode ChannelMode[VantorMaxChCount];
    SensorGain ChannelGain[VantorMaxChCount];
} VantorAmplifierParamNative;
static_assert(sizeof(VantorAmplifierParamNative) == 51, "layout");
static_assert(offsetof(VantorAmplifierParamNative, Frequency) == 1, "layout");
static_assert(offsetof(VantorAmplifierParamNative, ReferentMode) == 2, "layout");
static_assert(offsetof(VantorAmplifierParamNative, ChannelMode) == 3, "layout");
static_assert(offsetof(VantorAmplifierParamNative, ChannelGain) == 27, "layout");

typedef struct Accelerometer {
    double X;
    double Y;
    double Z;
} Accelerometer;
static_assert(sizeof(Accelerometer) == 24, "layout");
static_assert(offsetof(Accelerometer, Y) == 8, "layout");
static_assert(offsetof(Accelerometer, Z) == 16, "layout");

typedef struct Gyroscope {
    double X;
    double Y;
    double Z;
} Gyroscope;
static_assert(sizeof(Gyroscope) == 24, "layout");
static_assert(offsetof(Gyroscope, Y) == 8, "layout");
static_assert(offsetof(Gyroscope, Z) == 16, "layout");

typedef struct MEMSData {
    uint32_t PackNum;
    struct Accelerometer Accelerometer;
    struct Gyroscope Gyroscope;
} MEMSData;
static_assert(sizeof(MEMSData) == 56, "layout");
static_assert(offsetof(MEMSData, Accelerometer) == 8, "layout");
static_assert(offsetof(MEMSData, Gyroscope) == 32, "layout");

typedef struct FPGData {
    uint32_t PackNum;
    double IrAmplitude;
    double RedAmplitude;
} FPGData;
static_assert(sizeof(FPGData) == 24, "layout");
static_assert(offsetof(FPGData, IrAmplitude) == 8, "layout");
static_assert(offsetof(FPGData, RedAmplitude) == 16, "layout");

typedef struct QuaternionData {
    uint32_t PackNum;
    float W;
    float X;
    float Y;
    float Z;
} QuaternionData;
static_assert(sizeof(QuaternionData) == 20, "layout");
static_assert(offsetof(QuaternionData, W) == 4, "layout");
static_assert(offsetof(QuaternionData, X) == 8, "layout");
static_assert(offsetof(QuaternionData, Y) == 12, "layout");
static_assert(offsetof(QuaternionData, Z) == 16, "layout");

typedef struct MiotraEnvelopeData {
    uint32_t PackNum;
    double Sample;
} MiotraEnvelopeData;
static_assert(sizeof(MiotraEnvelopeData) == 16, "layout");
static_assert(offsetof(MiotraEnvelopeData, Sample) == 8, "layout");

/* Resistances of the electrodes in ohms. Infinite if an electrode has no contact. */
typedef struct VeltraResistData {
    double O1;
    double O2;
    double T3;
    double T4;
} VeltraResistData;
static_assert(sizeof(VeltraResistData) == 32, "layout");
static_assert(offsetof(VeltraResistData, O2) == 8, "layout");
static_assert(offsetof(VeltraResistData, T3) == 16, "layout");
static_assert(offsetof(VeltraResistData, T4) == 24, "layout");

/* Simultaneous samples of all electrodes, in volts. */
typedef struct VeltraSignalData {
    uint32_t PackNum;
    uint8_t Marker;
    double O1;
    double O2;
    double T3;
    double T4;
} VeltraSignalData;
static_assert(sizeof(VeltraSignalData) == 40, "layout");
static_assert(offsetof(VeltraSignalData, Marker) == 4, "layout");
static_assert(offsetof(VeltraSignalData, O1) == 8, "layout");
static_assert(offsetof(VeltraSignalData, O2) == 16, "layout");
static_assert(offsetof(VeltraSignalData, T3) == 24, "layout");
static_assert(offsetof(VeltraSignalData, T4) == 32, "layout");

typedef struct HeadbandResistData {
    uint32_t PackNum;
    double O1;
    double O2;
    double T3;
    double T4;
} HeadbandResistData;
static_assert(sizeof(HeadbandResistData) == 40, "layout");
static_assert(offsetof(HeadbandResistData, O1) == 8, "layout");
static_assert(offsetof(HeadbandResistData, O2) == 16, "layout");
static_assert(offsetof(HeadbandResistData, T3) == 24, "layout");
static_assert(offsetof(HeadbandResistData, T4) == 32, "layout");

typedef VeltraSignalData HeadbandSignalData;

/* The following records contain pointers, which are valid only during the callback. */
typedef struct MiotraSignalDataNative {
    uint32_t PackNum;
    const double* Samples;
    uint32_t SzSamples;
} MiotraSignalDataNative;
static_assert(sizeof(MiotraSignalDataNative) == 24, "layout");
static_assert(offsetof(MiotraSignalDataNative, Samples) == 8, "layout");
static_assert(offsetof(MiotraSignalDataNative, SzSamples) == 16, "layout");

typedef MiotraSignalDataNative MiotraRespirationDataNative;

typedef struct MiotraNextChannelDataNative {
    uint32_t PackNum;
    uint32_t SzSamples;
    const double* Samples;
} MiotraNextChannelDataNative;
static_assert(sizeof(MiotraNextChannelDataNative) == 16, "layout");
static_assert(offsetof(MiotraNextChannelDataNative, SzSamples) == 4, "layout");
static_assert(offsetof(MiotraNextChannelDataNative, Samples) == 8, "layout");

typedef struct SignalChannelsDataNative {
    uint32_t PackNum;
    uint8_t Marker;
    uint32_t SzSamples;
    double* Samples;
} SignalChannelsDataNative;
static_assert(sizeof(SignalChannelsDataNative) == 24, "layout");
static_assert(offsetof(SignalChannelsDataNative, Marker) == 4, "layout");
static_assert(offsetof(SignalChannelsDataNative, SzSamples) == 8, "layout");
static_assert(offsetof(SignalChannelsDataNative, Samples) == 16, "layout");

typedef struct ResistRefChannelsDataNative {
    uint32_t PackNum;
    uint32_t SzSamples;
    uint32_t SzReferents;
    const double* Samples;
    const double* Referents;
} ResistRefChannelsDataNative;
static_assert(sizeof(ResistRefChannelsDataNative) == 32, "layout");
static_assert(offsetof(ResistRefChannelsDataNative, SzSamples) == 4, "layout");
static_assert(offsetof(ResistRefChannelsDataNative, SzReferents) == 8, "layout");
static_assert(offsetof(ResistRefChannelsDataNative, Samples) == 16, "layout");
static_assert(offsetof(ResistRefChannelsDataNative, Referents) == 24, "layout");

typedef struct ResistChannelsDataNative {
    uint32_t PackNum;
    double A1;
    double A2;
    double Bias;
    uint32_t SzValues;
    double* Values;
} ResistChannelsDataNative;
static_assert(sizeof(ResistChannelsDataNative) == 48, "layout");
static_assert(offsetof(ResistChannelsDataNative, A1) == 8, "layout");
static_assert(offsetof(ResistChannelsDataNative, A2) == 16, "layout");
static_assert(offsetof(ResistChannelsDataNative, Bias) == 24, "layout");
static_assert(offsetof(ResistChannelsDataNative, SzValues) == 32, "layout");
static_assert(offsetof(ResistChannelsDataNative, Values) == 40, "layout");

typedef struct BrevikResistChannelsDataNative {
    uint32_t PackNum;
    double Fp1;
    double Fp2;
    double Bias;
    uint32_t SzValues;
    double* Values;
} BrevikResistChannelsDataNative;
static_assert(sizeof(BrevikResistChannelsDataNative) == 48, "layout");
static_assert(offsetof(BrevikResistChannelsDataNative, Fp1) == 8, "layout");
static_assert(offsetof(BrevikResistChannelsDataNative, Fp2) == 16, "layout");
static_assert(offsetof(BrevikResistChannelsDataNative, Bias) == 24, "layout");
static_assert(offsetof(BrevikResistChannelsDataNative, SzValues) == 32, "layout");
static_assert(offsetof(BrevikResistChannelsDataNative, Values) == 40, "layout");

typedef struct SensorFileDataNative {
    uint32_t OffsetStart;
    uint32_t DataAmount;
    uint32_t SzData;
    const uint8_t* Data;
} SensorFileDataNative;
static_assert(sizeof(SensorFileDataNative) == 24, "layout");
static_assert(offsetof(SensorFileDataNative, DataAmount) == 4, "layout");
static_assert(offsetof(SensorFileDataNative, SzData) == 8, "layout");
static_assert(offsetof(SensorFileDataNative, Data) == 16, "layout");

typedef void (*SensorsCallbackScanner)(SdkHandle self, const SensorInfo* sensors, intptr_t count, void* user);
typedef void (*BatteryCallbackSensor)(SdkHandle self, int32_t percent, void* user);
typedef void (*BatteryVoltageCallbackSensor)(SdkHandle self, int32_t voltage, void* user);
typedef void (*ConnectionStateCallbackSensor)(SdkHandle self, SensorState state, void* user);
typedef void (*AmpModeCallbackSensor)(SdkHandle self, SensorAmpMode mode, void* user);
typedef void (*StimulModeCallbackSensor)(SdkHandle self, SensorStimulMode mode, void* user);
typedef void (*StimulSyncStateCallbackSensor)(SdkHandle self, SensorStimulSyncState state, void* user);
typedef void (*ElectrodeStateCallbackMiotraSensor)(SdkHandle self, MiotraElectrodeState state, void* user);
typedef void (*MEMSDataCallbackSensor)(SdkHandle self, const MEMSData* data, intptr_t count, void* user);
typedef void (*QuaternionDataCallbackSensor)(SdkHandle self, const QuaternionData* data, intptr_t count, void* user);
typedef void (*FPGDataCallbackSensor)(SdkHandle self, const FPGData* data, int32_t count, void* user);
typedef void (*SignalCallbackMiotraSensor)(SdkHandle self, const MiotraSignalDataNative* data, int32_t count,
                                           void* user);
typedef void (*RespirationCallbackMiotraSensor)(SdkHandle self, const MiotraRespirationDataNative* data, int32_t count,
                                                void* user);
typedef void (*EnvelopeDataCallbackMiotraSensor)(SdkHandle self, const MiotraEnvelopeData* data, int32_t count,
                                                 void* user);
typedef void (*SignalCallbackMiotraNextSensor)(SdkHandle self, const MiotraNextChannelDataNative* data, int32_t count,
                                               void* user);
typedef void (*EnvelopeCallbackMiotraNextSensor)(SdkHandle self, const MiotraNextChannelDataNative* data, int32_t count,
                                                 void* user);
typedef void (*ResistCallbackVeltraSensor)(SdkHandle self, VeltraResistData data, void* user);
typedef void (*SignalDataCallbackVeltraSensor)(SdkHandle self, const VeltraSignalData* data, int32_t count, void* user);
typedef void (*ResistCallbackHeadbandSensor)(SdkHandle self, HeadbandResistData data, void* user);
typedef void (*SignalDataCallbackHeadbandSensor)(SdkHandle self, const HeadbandSignalData* data, int32_t count,
                                                 void* user);
typedef void (*SignalCallbackVeltra2Sensor)(SdkHandle self, const SignalChannelsDataNative* data, int32_t count,
                                            void* user);
typedef void (*ResistCallbackVeltra2Sensor)(SdkHandle self, const ResistRefChannelsDataNative* data, int32_t count,
                                            void* user);
typedef void (*SignalCallbackVantorSensor)(SdkHandle self, const SignalChannelsDataNative* data, int32_t count,
                                           void* user);
typedef void (*ResistCallbackVantorSensor)(SdkHandle self, const ResistChannelsDataNative* data, int32_t count,
                                           void* user);
typedef void (*SignalResistCallbackVantorSensor)(SdkHandle self, const SignalChannelsDataNative* signal,
                                                 int32_t signalCount, const ResistChannelsDataNative* resist,
                                                 int32_t resistCount, void* user);
typedef void (*SignalRawCallbackVantorSensor)(SdkHandle self, const uint8_t* data, int32_t count, void* user);
typedef void (*FileStreamReadCallbackVantorSensor)(SdkHandle self, const SensorFileDataNative* data, int32_t count,
                                                   void* user);

/* Scanner. The list of found sensors is still available after the scan. */
SDK_API SdkHandle createScanner(const SensorFamily* families, int32_t count, OpStatus* status);
SDK_API void freeScanner(SdkHandle scanner);
SDK_API uint8_t startScanner(SdkHandle scanner, OpStatus* status, int32_t tries);
SDK_API uint8_t stopScanner(SdkHandle scanner, OpStatus* status);
SDK_API uint8_t sensorsScanner(SdkHandle scanner, SensorInfo* items, int32_t* count, OpStatus* status);
SDK_API uint8_t addSensorsCallbackScanner(SdkHandle scanner, SensorsCallbackScanner callback, SdkHandle* registration,
                                          void* user, OpStatus* status);
SDK_API void removeSensorsCallbackScanner(SdkHandle registration);

/* Sensor. connectSensor() blocks until the sensor is connected or the attempt has failed. The callbacks for the
 * connection state run before connectSensor() and disconnectSensor() return. */
SDK_API SdkHandle createSensor(SdkHandle scanner, SensorInfo info, OpStatus* status);
SDK_API void freeSensor(SdkHandle sensor);
SDK_API uint8_t connectSensor(SdkHandle sensor, OpStatus* status);
SDK_API uint8_t disconnectSensor(SdkHandle sensor, OpStatus* status);

/* Capabilities and commands of the device. */
SDK_API int32_t getFeaturesCountSensor(SdkHandle sensor);
SDK_API uint8_t getFeaturesSensor(SdkHandle sensor, SensorFeature* items, int32_t* count, OpStatus* status);
SDK_API int8_t isSupportedFeatureSensor(SdkHandle sensor, SensorFeature feature);
SDK_API int32_t getCommandsCountSensor(SdkHandle sensor);
SDK_API uint8_t getCommandsSensor(SdkHandle sensor, SensorCommand* items, int32_t* count, OpStatus* status);
SDK_API int8_t isSupportedCommandSensor(SdkHandle sensor, SensorCommand command);
SDK_API int32_t getParametersCountSensor(SdkHandle sensor);
SDK_API uint8_t getParametersSensor(SdkHandle sensor, ParameterInfo* items, int32_t* count, OpStatus* status);
SDK_API int8_t isSupportedParameterSensor(SdkHandle sensor, SensorParameter parameter);
SDK_API uint8_t execCommandSensor(SdkHandle sensor, SensorCommand command, OpStatus* status);
SDK_API SensorFamily getFamilySensor(SdkHandle sensor);

/* Parameters that most devices have. */
SDK_API uint8_t readNameSensor(SdkHandle sensor, char* text, int32_t size, OpStatus* status);
SDK_API uint8_t writeNameSensor(SdkHandle sensor, const char* text, int32_t size, OpStatus* status);
SDK_API uint8_t readStateSensor(SdkHandle sensor, SensorState* value, OpStatus* status);
SDK_API uint8_t readAddressSensor(SdkHandle sensor, char* text, int32_t size, OpStatus* status);
SDK_API uint8_t readSerialNumberSensor(SdkHandle sensor, char* text, int32_t size, OpStatus* status);
SDK_API uint8_t writeSerialNumberSensor(SdkHandle sensor, const char* text, int32_t size, OpStatus* status);
SDK_API uint8_t readBattPowerSensor(SdkHandle sensor, int32_t* value, OpStatus* status);
SDK_API uint8_t readBattVoltageSensor(SdkHandle sensor, int32_t* value, OpStatus* status);
SDK_API uint8_t readSamplingFrequencySensor(SdkHandle sensor, SensorSamplingFrequency* value, OpStatus* status);
SDK_API int32_t getChannelsCountSensor(SdkHandle sensor);
SDK_API uint8_t readGainSensor(SdkHandle sensor, SensorGain* value, OpStatus* status);
SDK_API uint8_t writeGainSensor(SdkHandle sensor, SensorGain value, OpStatus* status);
SDK_API uint8_t readDataOffsetSensor(SdkHandle sensor, SensorDataOffset* value, OpStatus* status);

/* Motion, optical pulse, amplifier mode. */
SDK_API uint8_t readSamplingFrequencyMEMSSensor(SdkHandle sensor, SensorSamplingFrequency* value, OpStatus* status);
SDK_API uint8_t readAccelerometerSensSensor(SdkHandle sensor, SensorAccelerometerSensitivity* value, OpStatus* status);
SDK_API uint8_t writeAccelerometerSensSensor(SdkHandle sensor, SensorAccelerometerSensitivity value, OpStatus* status);
SDK_API uint8_t readGyroscopeSensSensor(SdkHandle sensor, SensorGyroscopeSensitivity* value, OpStatus* status);
SDK_API uint8_t writeGyroscopeSensSensor(SdkHandle sensor, SensorGyroscopeSensitivity value, OpStatus* status);
SDK_API uint8_t addMEMSDataCallback(SdkHandle sensor, MEMSDataCallbackSensor callback, SdkHandle* registration,
                                    void* user, OpStatus* status);
SDK_API void removeMEMSDataCallback(SdkHandle registration);
SDK_API uint8_t readFirmwareModeSensor(SdkHandle sensor, SensorFirmwareMode* value, OpStatus* status);
SDK_API uint8_t readVersionSensor(SdkHandle sensor, SensorVersion* value, OpStatus* status);
SDK_API uint8_t readSamplingFrequencyResistSensor(SdkHandle sensor, SensorSamplingFrequency* value, OpStatus* status);
SDK_API uint8_t readSamplingFrequencyFPGSensor(SdkHandle sensor, SensorSamplingFrequency* value, OpStatus* status);
SDK_API uint8_t readIrAmplitudeFPGSensor(SdkHandle sensor, IrAmplitude* value, OpStatus* status);
SDK_API uint8_t writeIrAmplitudeFPGSensor(SdkHandle sensor, IrAmplitude value, OpStatus* status);
SDK_API uint8_t readRedAmplitudeFPGSensor(SdkHandle sensor, RedAmplitude* value, OpStatus* status);
SDK_API uint8_t writeRedAmplitudeFPGSensor(SdkHandle sensor, RedAmplitude value, OpStatus* status);
SDK_API uint8_t readAmpMode(SdkHandle sensor, SensorAmpMode* value, OpStatus* status);
SDK_API uint8_t addAmpModeCallback(SdkHandle sensor, AmpModeCallbackSensor callback, SdkHandle* registration,
                                   void* user, OpStatus* status);
SDK_API void removeAmpModeCallback(SdkHandle registration);
SDK_API uint8_t pingOrnaly(SdkHandle sensor, uint8_t marker, OpStatus* status);
SDK_API uint8_t addFPGDataCallback(SdkHandle sensor, FPGDataCallbackSensor callback, SdkHandle* registration,
                                   void* user, OpStatus* status);
SDK_API void removeFPGDataCallback(SdkHandle registration);
SDK_API uint8_t writeSamplingFrequencySensor(SdkHandle sensor, SensorSamplingFrequency value, OpStatus* status);

/* Photo-stimulation. */
SDK_API uint8_t readPhotoStimMode(SdkHandle sensor, SensorStimulMode* value, OpStatus* status);
SDK_API uint8_t readPhotoStimSyncState(SdkHandle sensor, SensorStimulSyncState* value, OpStatus* status);
SDK_API uint8_t readPhotoStimPrograms(SdkHandle sensor, StimulPhase* items, int32_t* count, OpStatus* status);
SDK_API uint8_t writePhotoStimPrograms(SdkHandle sensor, const StimulPhase* items, int32_t count, OpStatus* status);
SDK_API uint8_t readPhotoStimTimeDefer(SdkHandle sensor, double* value, OpStatus* status);
SDK_API uint8_t writePhotoStimTimeDefer(SdkHandle sensor, double value, OpStatus* status);
SDK_API uint8_t addPhotoStimModeCallback(SdkHandle sensor, StimulModeCallbackSensor callback, SdkHandle* registration,
                                         void* user, OpStatus* status);
SDK_API void removePhotoStimModeCallback(SdkHandle registration);
SDK_API uint8_t addPhotoStimSyncStateCallback(SdkHandle sensor, StimulSyncStateCallbackSensor callback,
                                              SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removePhotoStimSyncStateCallback(SdkHandle registration);

/* Battery and connection. */
SDK_API uint8_t addBatteryCallback(SdkHandle sensor, BatteryCallbackSensor callback, SdkHandle* registration,
                                   void* user, OpStatus* status);
SDK_API void removeBatteryCallback(SdkHandle registration);
SDK_API uint8_t addBatteryVoltageCallback(SdkHandle sensor, BatteryVoltageCallbackSensor callback,
                                          SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeBatteryVoltageCallback(SdkHandle registration);
SDK_API uint8_t addConnectionStateCallback(SdkHandle sensor, ConnectionStateCallbackSensor callback,
                                           SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeConnectionStateCallback(SdkHandle registration);

/* Body sensor. */
SDK_API uint8_t readHardwareFiltersSensor(SdkHandle sensor, SensorFilter* items, int32_t* count, OpStatus* status);
SDK_API uint8_t writeHardwareFiltersSensor(SdkHandle sensor, const SensorFilter* items, int32_t count,
                                           OpStatus* status);
SDK_API uint8_t readExternalSwitchSensor(SdkHandle sensor, SensorExternalSwitchInput* value, OpStatus* status);
SDK_API uint8_t writeExternalSwitchSensor(SdkHandle sensor, SensorExternalSwitchInput value, OpStatus* status);
SDK_API uint8_t readColorMiotra(SdkHandle sensor, MiotraColorType* value, OpStatus* status);
SDK_API int32_t getSupportedFiltersCountSensor(SdkHandle sensor);
SDK_API uint8_t getSupportedFiltersSensor(SdkHandle sensor, SensorFilter* items, int32_t* count, OpStatus* status);
SDK_API uint8_t isSupportedFilterSensor(SdkHandle sensor, SensorFilter filter);
SDK_API uint8_t readElectrodeStateMiotra(SdkHandle sensor, MiotraElectrodeState* value, OpStatus* status);
SDK_API uint8_t readSamplingFrequencyEnvelopeSensor(SdkHandle sensor, SensorSamplingFrequency* value, OpStatus* status);
SDK_API void readColorInfo(SensorInfo info, MiotraColorType* color);
SDK_API uint8_t writeFirmwareModeSensor(SdkHandle sensor, SensorFirmwareMode value, OpStatus* status);
SDK_API uint8_t writeDataOffsetSensor(SdkHandle sensor, SensorDataOffset value, OpStatus* status);
SDK_API uint8_t readADCInputSensor(SdkHandle sensor, SensorADCInput* value, OpStatus* status);
SDK_API uint8_t writeADCInputSensor(SdkHandle sensor, SensorADCInput value, OpStatus* status);
SDK_API uint8_t readStimulatorAndMAStateMiotra(SdkHandle sensor, MiotraStimulatorMAState* value, OpStatus* status);
SDK_API uint8_t readStimulatorParamMiotra(SdkHandle sensor, MiotraStimulationParams* value, OpStatus* status);
SDK_API uint8_t writeStimulatorParamMiotra(SdkHandle sensor, MiotraStimulationParams value, OpStatus* status);
SDK_API uint8_t readMotionAssistantParamMiotra(SdkHandle sensor, MiotraMotionAssistantParams* value, OpStatus* status);
SDK_API uint8_t writeMotionAssistantParamMiotra(SdkHandle sensor, MiotraMotionAssistantParams value, OpStatus* status);
SDK_API uint8_t readMotionCounterParamMiotra(SdkHandle sensor, MiotraMotionCounterParam* value, OpStatus* status);
SDK_API uint8_t writeMotionCounterParamMiotra(SdkHandle sensor, MiotraMotionCounterParam value, OpStatus* status);
SDK_API uint8_t readMotionCounterMiotra(SdkHandle sensor, uint32_t* value, OpStatus* status);
SDK_API uint8_t readMEMSCalibrateStateMiotra(SdkHandle sensor, uint8_t* value, OpStatus* status);
SDK_API uint8_t readSamplingFrequencyRespSensor(SdkHandle sensor, SensorSamplingFrequency* value, OpStatus* status);
SDK_API uint8_t getSignalSettingsMiotra(SdkHandle sensor, MiotraSignalType* value, OpStatus* status);
SDK_API uint8_t setSignalSettingsMiotra(SdkHandle sensor, MiotraSignalType value, OpStatus* status);
SDK_API uint8_t addSignalCallbackMiotra(SdkHandle sensor, SignalCallbackMiotraSensor callback, SdkHandle* registration,
                                        void* user, OpStatus* status);
SDK_API void removeSignalCallbackMiotra(SdkHandle registration);
SDK_API uint8_t addRespirationCallbackMiotra(SdkHandle sensor, RespirationCallbackMiotraSensor callback,
                                             SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeRespirationCallbackMiotra(SdkHandle registration);
SDK_API uint8_t addElectrodeStateCallbackMiotra(SdkHandle sensor, ElectrodeStateCallbackMiotraSensor callback,
                                                SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeElectrodeStateCallbackMiotra(SdkHandle registration);
SDK_API uint8_t addEnvelopeDataCallbackMiotra(SdkHandle sensor, EnvelopeDataCallbackMiotraSensor callback,
                                              SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeEnvelopeDataCallbackMiotra(SdkHandle registration);
SDK_API uint8_t addQuaternionDataCallback(SdkHandle sensor, QuaternionDataCallbackSensor callback,
                                          SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeQuaternionDataCallback(SdkHandle registration);

/* Headbands, first generation. */
SDK_API uint8_t addResistCallbackVeltra(SdkHandle sensor, ResistCallbackVeltraSensor callback, SdkHandle* registration,
                                        void* user, OpStatus* status);
SDK_API void removeResistCallbackVeltra(SdkHandle registration);
SDK_API uint8_t addSignalDataCallbackVeltra(SdkHandle sensor, SignalDataCallbackVeltraSensor callback,
                                            SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeSignalDataCallbackVeltra(SdkHandle registration);
SDK_API uint8_t addResistCallbackHeadband(SdkHandle sensor, ResistCallbackHeadbandSensor callback,
                                          SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeResistCallbackHeadband(SdkHandle registration);
SDK_API uint8_t addSignalDataCallbackHeadband(SdkHandle sensor, SignalDataCallbackHeadbandSensor callback,
                                              SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeSignalDataCallbackHeadband(SdkHandle registration);

/* Clinical amplifier. */
SDK_API uint8_t readSurveyIdVantor(SdkHandle sensor, uint32_t* value, OpStatus* status);
SDK_API uint8_t writeSurveyIdVantor(SdkHandle sensor, uint32_t value, OpStatus* status);
SDK_API uint8_t readSupportedChannelsVantor(SdkHandle sensor, EEGChannelInfo* items, int32_t* count, OpStatus* status);
SDK_API uint8_t readFilesystemStatusVantor(SdkHandle sensor, VantorFSStatus* value, OpStatus* status);
SDK_API uint8_t readFileSystemDiskInfoVantor(SdkHandle sensor, SensorDiskInfo* value, OpStatus* status);
SDK_API uint8_t readAmplifierParamVantor(SdkHandle sensor, VantorAmplifierParamNative* value, OpStatus* status);
SDK_API uint8_t writeAmplifierParamVantor(SdkHandle sensor, VantorAmplifierParamNative value, OpStatus* status);
SDK_API uint8_t readFileInfoVantor(SdkHandle sensor, const char* name, SensorFileInfo* info, OpStatus* status);
SDK_API uint8_t readFileInfoAllVantor(SdkHandle sensor, SensorFileInfo* files, uint32_t* count, OpStatus* status);
SDK_API uint8_t writeFileVantor(SdkHandle sensor, const char* name, const uint8_t* data, uint32_t size, uint32_t offset,
                                OpStatus* status);
SDK_API uint8_t readFileVantor(SdkHandle sensor, const char* name, uint8_t* data, uint32_t* size, uint32_t offset,
                               OpStatus* status);
SDK_API uint8_t deleteFileVantor(SdkHandle sensor, const char* name, OpStatus* status);
SDK_API uint8_t deleteAllFilesVantor(SdkHandle sensor, const char* extension, OpStatus* status);
SDK_API uint8_t readFileCRC32Vantor(SdkHandle sensor, const char* name, uint32_t size, uint32_t offset, uint32_t* crc,
                                    OpStatus* status);
SDK_API uint8_t fileStreamAutosaveVantor(SdkHandle sensor, const char* name, OpStatus* status);
SDK_API uint8_t fileStreamReadVantor(SdkHandle sensor, const char* name, uint32_t size, uint32_t offset,
                                     OpStatus* status);
SDK_API SdkHandle readPhotoStimVantor(SdkHandle sensor);
SDK_API uint8_t writePhotoStimVantor(SdkHandle sensor, SdkHandle photoStim, OpStatus* status);
SDK_API uint8_t addSignalCallbackVantor(SdkHandle sensor, SignalCallbackVantorSensor callback, SdkHandle* registration,
                                        void* user, OpStatus* status);
SDK_API void removeSignalCallbackVantor(SdkHandle registration);
SDK_API uint8_t addResistCallbackVantor(SdkHandle sensor, ResistCallbackVantorSensor callback, SdkHandle* registration,
                                        void* user, OpStatus* status);
SDK_API void removeResistCallbackVantor(SdkHandle registration);
SDK_API uint8_t addSignalResistCallbackVantor(SdkHandle sensor, SignalResistCallbackVantorSensor callback,
                                              SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeSignalResistCallbackVantor(SdkHandle registration);
SDK_API uint8_t addSignalRawCallbackVantor(SdkHandle sensor, SignalRawCallbackVantorSensor callback,
                                           SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeSignalRawCallbackVantor(SdkHandle registration);
SDK_API uint8_t addFileStreamReadCallbackVantor(SdkHandle sensor, FileStreamReadCallbackVantorSensor callback,
                                                SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeFileStreamReadCallbackVantor(SdkHandle registration);

/* Recorded data. These functions need no device. */
SDK_API void calcCRC32(const uint8_t* data, uint32_t size, uint32_t* crc);
SDK_API uint8_t createSignalProcessParamVantor(VantorAmplifierParamNative amplifier, SdkHandle* param,
                                               OpStatus* status);
SDK_API void removeSignalProcessParamVantor(SdkHandle param);
SDK_API uint8_t parseRawSignalVantor(const uint8_t* data, uint32_t* size, SdkHandle param,
                                     SignalChannelsDataNative* signal, uint32_t* signalCount,
                                     ResistChannelsDataNative* resist, uint32_t* resistCount, OpStatus* status);

/* Second model of body sensor. */
SDK_API uint8_t readChannelCfgMiotraNext(SdkHandle sensor, MiotraNextChCfg* items, int32_t* count, OpStatus* status);
SDK_API uint8_t writeChannelCfgMiotraNext(SdkHandle sensor, const MiotraNextChCfg* items, int32_t count,
                                          OpStatus* status);
SDK_API uint8_t addSignalCallbackMiotraNext(SdkHandle sensor, SignalCallbackMiotraNextSensor callback,
                                            SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeSignalCallbackMiotraNext(SdkHandle registration);
SDK_API uint8_t addEnvelopeCallbackMiotraNext(SdkHandle sensor, EnvelopeCallbackMiotraNextSensor callback,
                                              SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeEnvelopeCallbackMiotraNext(SdkHandle registration);
SDK_API uint8_t addElectrodeStateCallbackMiotraNext(SdkHandle sensor, ElectrodeStateCallbackMiotraSensor callback,
                                                    SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeElectrodeStateCallbackMiotraNext(SdkHandle registration);

/* Headbands, second generation. */
SDK_API uint8_t addSignalCallbackVeltra2(SdkHandle sensor, SignalCallbackVeltra2Sensor callback,
                                         SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeSignalCallbackVeltra2(SdkHandle registration);
SDK_API uint8_t addResistCallbackVeltra2(SdkHandle sensor, ResistCallbackVeltra2Sensor callback,
                                         SdkHandle* registration, void* user, OpStatus* status);
SDK_API void removeResistCallbackVeltra2(SdkHandle registration);
SDK_API uint8_t readSupportedChannelsVeltra2(SdkHandle sensor, EEGChannelInfo* items, int32_t* count, OpStatus* status);
SDK_API uint8_t readAmplifierParamVeltra2(SdkHandle sensor, Veltra2AmplifierParamNative* value, OpStatus* status);
SDK_API uint8_t writeAmplifierParamVeltra2(SdkHandle sensor, Veltra2AmplifierParamNative value, OpStatus* status);

#ifdef __cplusplus
}
}
#endif
