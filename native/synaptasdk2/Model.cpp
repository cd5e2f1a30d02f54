#include "Model.h"

#include <algorithm>

namespace synaptasdk2 {

using enum SensorFamily;
using enum SensorFeature;
using enum SensorCommand;
using enum SensorParameter;
using enum SensorParamAccess;
using enum EEGChannelId;

static const std::vector<ParameterInfo> commonParameters = {
    {ParameterSensorFamily, ParamAccessRead},
    {ParameterName, ParamAccessReadWrite},
    {ParameterState, ParamAccessReadNotify},
    {ParameterAddress, ParamAccessRead},
    {ParameterSerialNumber, ParamAccessReadWrite},
    {ParameterBattPower, ParamAccessReadNotify},
    {ParameterBattVoltage, ParamAccessReadNotify},
    {ParameterFirmwareVersion, ParamAccessRead},
    {ParameterSamplingFrequency, ParamAccessRead},
    {ParameterGain, ParamAccessRead},
    {ParameterOffset, ParamAccessRead},
    {ParameterFirmwareMode, ParamAccessRead},
};

static const std::vector<ParameterInfo> bodySensorParameters = {
    {ParameterSamplingFrequency, ParamAccessReadWrite},
    {ParameterExternalSwitchState, ParamAccessReadWrite},
    {ParameterHardwareFilterState, ParamAccessReadWrite},
    {ParameterGain, ParamAccessReadWrite},
    {ParameterOffset, ParamAccessReadWrite},
    {ParameterADCInputState, ParamAccessReadWrite},
    {ParameterElectrodeState, ParamAccessReadNotify},
    {ParameterSamplingFrequencyEnvelope, ParamAccessRead},
};

static const std::vector<ParameterInfo> firstGenerationBodyParameters = {
    {ParameterSamplingFrequencyMEMS, ParamAccessRead},       {ParameterAccelerometerSens, ParamAccessReadWrite},
    {ParameterGyroscopeSens, ParamAccessReadWrite},          {ParameterMEMSCalibrationStatus, ParamAccessRead},
    {ParameterMotionCounterParamPack, ParamAccessReadWrite}, {ParameterMotionCounter, ParamAccessRead},
    {ParameterSamplingFrequencyResp, ParamAccessRead},
};

static const std::vector<ParameterInfo> muscleStimulatorParameters = {
    {ParameterStimulatorAndMAState, ParamAccessRead},
    {ParameterStimulatorParamPack, ParamAccessReadWrite},
    {ParameterMotionAssistantParamPack, ParamAccessReadWrite},
};

static const std::vector<ParameterInfo> photoStimulatorParameters = {
    {ParameterPhotoStimMode, ParamAccessReadNotify},
    {ParameterPhotoStimSyncState, ParamAccessReadNotify},
    {ParameterPhotoStimTimeDefer, ParamAccessReadWrite},
};

static const std::vector<ParameterInfo> clinicalAmplifierParameters = {
    {ParameterAmplifier, ParamAccessReadWrite},          {ParameterSensorChannels, ParamAccessRead},
    {ParameterSamplingFrequencyResist, ParamAccessRead}, {ParameterSurveyId, ParamAccessReadWrite},
    {ParameterFileSystemStatus, ParamAccessRead},        {ParameterFileSystemDiskInfo, ParamAccessRead},
    {ParameterSensorPhotoStim, ParamAccessReadWrite},
};

static const std::vector<ParameterInfo> motionHeadbandParameters = {
    {ParameterSamplingFrequencyMEMS, ParamAccessRead},
    {ParameterSamplingFrequencyFPG, ParamAccessRead},
    {ParameterAccelerometerSens, ParamAccessReadWrite},
    {ParameterGyroscopeSens, ParamAccessReadWrite},
    {ParameterIrAmplitude, ParamAccessReadWrite},
    {ParameterRedAmplitude, ParamAccessReadWrite},
    {ParameterAmplifier, ParamAccessRead},
    {ParameterSamplingFrequencyResist, ParamAccessRead},
};

static const std::vector<ParameterInfo> secondGenerationHeadbandParameters = {
    {ParameterAmplifier, ParamAccessReadWrite},
    {ParameterSensorChannels, ParamAccessRead},
    {ParameterSamplingFrequencyResist, ParamAccessRead},
};

template <class T>
static std::vector<T> Join(std::vector<T> all, const std::vector<T>& more) {
    all.insert(all.end(), more.begin(), more.end());
    return all;
}

static const std::vector<SensorFeature> headbandFeatures = {FeatureSignal, FeatureResist};
static const std::vector<SensorFeature> motionHeadbandFeatures = {FeatureSignal, FeatureResist, FeatureMEMS,
                                                                  FeatureFPG};
static const std::vector<SensorFeature> bodySensorFeatures = {FeatureSignal, FeatureMEMS, FeatureRespiration,
                                                              FeatureEnvelope};
static const std::vector<SensorFeature> clinicalAmplifierFeatures = {FeatureSignal, FeatureResist,
                                                                     FeaturePhotoStimulator, FeatureFlashCard};

static const std::vector<SensorCommand> headbandCommands = {CommandStartSignal, CommandStopSignal, CommandStartResist,
                                                            CommandStopResist};
static const std::vector<SensorCommand> motionHeadbandCommands =
    Join(headbandCommands, {CommandStartMEMS, CommandStopMEMS, CommandStartFPG, CommandStopFPG});
static const std::vector<SensorCommand> miotraNextCommands = {CommandStartSignal, CommandStopSignal,
                                                              CommandStartEnvelope, CommandStopEnvelope};
static const std::vector<SensorCommand> bodySensorCommands =
    Join(miotraNextCommands,
         {CommandStartMEMS, CommandStopMEMS, CommandStartAngle, CommandStopAngle, CommandStartRespiration,
          CommandStopRespiration, CommandCalibrateMEMS, CommandResetQuaternion, CommandResetMotionCounter});
static const std::vector<SensorCommand> muscleStimulatorCommands =
    Join(bodySensorCommands, {CommandStartCurrentStimulation, CommandStopCurrentStimulation,
                              CommandEnableMotionAssistant, CommandDisableMotionAssistant});
static const std::vector<SensorCommand> photoStimulatorCommands = {CommandStartPhotoStimulation,
                                                                   CommandStopPhotoStimulation};
static const std::vector<SensorCommand> clinicalAmplifierCommands = Join(
    Join(headbandCommands, photoStimulatorCommands),
    {CommandStartSignalAndResist, CommandStopSignalAndResist, CommandIdle, CommandPowerDown, CommandPhotoStimEnable,
     CommandPhotoStimDisable, CommandFileSystemEnable, CommandFileSystemDisable, CommandFileSystemStreamClose});

static const std::vector<EEGChannelId> fourElectrodes = {EEGChIdO1, EEGChIdO2, EEGChIdT3, EEGChIdT4};
static const std::vector<EEGChannelId> fourElectrodesReordered = {EEGChIdO2, EEGChIdT3, EEGChIdT4, EEGChIdO1};
static const std::vector<EEGChannelId> eightElectrodesReordered = {EEGChIdO2, EEGChIdT3, EEGChIdT4, EEGChIdO1,
                                                                   EEGChIdC3, EEGChIdP3, EEGChIdP4, EEGChIdC4};
static const std::vector<EEGChannelId> wholeHeadElectrodes = {
    EEGChIdO1, EEGChIdP3,  EEGChIdC3, EEGChIdF3, EEGChIdFp1, EEGChIdT5, EEGChIdT3, EEGChIdF7, EEGChIdF8, EEGChIdT4,
    EEGChIdT6, EEGChIdFp2, EEGChIdF4, EEGChIdC4, EEGChIdP4,  EEGChIdO2, EEGChIdPZ, EEGChIdCZ, EEGChIdFZ};

/// Parameters in `own` replace common ones.
static std::vector<ParameterInfo> AddCommonParameters(const std::vector<ParameterInfo>& own) {
    auto all = commonParameters;
    for (auto& parameter : own) {
        auto same = std::ranges::find(all, parameter.Param, &ParameterInfo::Param);
        if (same == all.end())
            all.push_back(parameter);
        else
            *same = parameter;
    }
    return all;
}

static std::map<SensorParameter, int> Settings(SensorSamplingFrequency frequency, SensorDataOffset offset) {
    return {{ParameterSamplingFrequency, int(frequency)},
            {ParameterGain, int(SensorGain::SensorGain6)},
            {ParameterOffset, int(offset)},
            {ParameterFirmwareMode, int(SensorFirmwareMode::ModeApplication)},
            {ParameterExternalSwitchState, int(SensorExternalSwitchInput::ExtSwInElectrodes)},
            {ParameterADCInputState, int(SensorADCInput::ADCInputResistance)},
            {ParameterSamplingFrequencyResist, int(SensorSamplingFrequency::FrequencyHz10)},
            {ParameterSamplingFrequencyMEMS, int(SensorSamplingFrequency::FrequencyHz10)},
            {ParameterSamplingFrequencyResp, int(SensorSamplingFrequency::FrequencyHz20)},
            {ParameterSamplingFrequencyEnvelope, int(SensorSamplingFrequency::FrequencyHz20)},
            {ParameterSamplingFrequencyFPG, int(SensorSamplingFrequency::FrequencyHz10)},
            {ParameterAccelerometerSens, int(SensorAccelerometerSensitivity::AccSens2g)},
            {ParameterGyroscopeSens, int(SensorGyroscopeSensitivity::GyroSens250Grad)},
            {ParameterIrAmplitude, int(IrAmplitude::IrAmp0)},
            {ParameterRedAmplitude, int(RedAmplitude::RedAmp0)}};
}

static const std::vector<Model>& Models() {
    static const auto head = Settings(SensorSamplingFrequency::FrequencyHz250, SensorDataOffset::DataOffset0);
    static const auto body = Settings(SensorSamplingFrequency::FrequencyHz1000, SensorDataOffset::DataOffset3);
    static const SensorVersion first = {65, 137, 1, 0, 0, 0, 0}, sorel = {138, 0, 0, 0, 0, 0, 0};
    static const SensorVersion second = {1, 8, 0, 0, 0, 0, 0}, muscle = {50, 11, 50, 0, 0, 0, 0};
    static const auto firstBody = AddCommonParameters(Join(bodySensorParameters, firstGenerationBodyParameters));
    static const std::vector<Model> models = {
        {SensorLEVeltra, 0, "Veltra", 130021, first, fourElectrodes, headbandFeatures, headbandCommands,
         AddCommonParameters({}), head},
        {SensorLEVeltra, 1, "Veltra Sorel", 450015, sorel, fourElectrodes, headbandFeatures, headbandCommands,
         AddCommonParameters({}), head},
        {SensorLEVeltraBlack, 0, "Veltra Black", 140021, first, fourElectrodes, motionHeadbandFeatures,
         motionHeadbandCommands, AddCommonParameters(motionHeadbandParameters), head},
        {SensorLEHeadband, 6, "Headband", 820873, first, fourElectrodes, motionHeadbandFeatures, motionHeadbandCommands,
         AddCommonParameters(motionHeadbandParameters), head},
        {SensorLEVeltra2, 2, "Veltra2", 403045, second, fourElectrodesReordered, headbandFeatures, headbandCommands,
         AddCommonParameters(secondGenerationHeadbandParameters), head},
        {SensorLEVeltraPro, 2, "Veltra2 Pro", 403145, second, eightElectrodesReordered, headbandFeatures,
         headbandCommands, AddCommonParameters(secondGenerationHeadbandParameters), head},
        {SensorLEVeltraSorel, 2, "VL2 sorel4", 403245, second, fourElectrodesReordered, headbandFeatures,
         headbandCommands, AddCommonParameters(secondGenerationHeadbandParameters), head},
        {SensorLEVeltraSorel, 3, "VL2 sorel8", 403345, second, eightElectrodesReordered, headbandFeatures,
         headbandCommands, AddCommonParameters(secondGenerationHeadbandParameters), head},
        {SensorLEMiotra,
         3,
         "Miotra_White",
         110125,
         muscle,
         {},
         bodySensorFeatures,
         bodySensorCommands,
         firstBody,
         body},
        {SensorLEMiotra,
         4,
         "Miotra_Corrector",
         119021,
         muscle,
         {},
         Join(bodySensorFeatures, {FeatureCurrentStimulator}),
         muscleStimulatorCommands,
         Join(firstBody, muscleStimulatorParameters),
         body},
        {SensorLEPinnet,
         0,
         "Pinnet_White",
         111229,
         muscle,
         {},
         bodySensorFeatures,
         bodySensorCommands,
         firstBody,
         body},
        {SensorLEMiotraNext,
         2,
         "MiotraNext",
         500001,
         muscle,
         {},
         {FeatureSignal, FeatureEnvelope},
         miotraNextCommands,
         AddCommonParameters(bodySensorParameters),
         body},
        {SensorLEVantor, 0, "Vantor", 600001, second, wholeHeadElectrodes, clinicalAmplifierFeatures,
         clinicalAmplifierCommands, AddCommonParameters(Join(clinicalAmplifierParameters, photoStimulatorParameters)),
         head},
        {SensorUnknown,
         0,
         "PhotoStim",
         610001,
         second,
         {},
         {FeaturePhotoStimulator},
         photoStimulatorCommands,
         AddCommonParameters(photoStimulatorParameters),
         head},
    };
    return models;
}

static const std::map<EEGChannelId, const char*> electrodeNames = {
    {EEGChIdO1, "O1"}, {EEGChIdO2, "O2"}, {EEGChIdT3, "T3"},   {EEGChIdT4, "T4"},   {EEGChIdC3, "C3"},
    {EEGChIdC4, "C4"}, {EEGChIdP3, "P3"}, {EEGChIdP4, "P4"},   {EEGChIdF3, "F3"},   {EEGChIdF4, "F4"},
    {EEGChIdF7, "F7"}, {EEGChIdF8, "F8"}, {EEGChIdT5, "T5"},   {EEGChIdT6, "T6"},   {EEGChIdPZ, "Pz"},
    {EEGChIdCZ, "Cz"}, {EEGChIdFZ, "Fz"}, {EEGChIdFp1, "Fp1"}, {EEGChIdFp2, "Fp2"},
};

const char* ElectrodeName(EEGChannelId electrode) {
    return electrodeNames.at(electrode);
}

EEGChannelId ElectrodeByName(const std::string& name) {
    for (auto& [electrode, text] : electrodeNames)
        if (name == text)
            return electrode;
    return EEGChIdUnknown;
}

bool Model::IsBodySensor() const {
    return family == SensorLEMiotra || family == SensorLEPinnet || family == SensorLEMiotraNext;
}

bool Model::HasAmpMode() const {
    return family == SensorLEMiotraNext || (!electrodes.empty() && family != SensorLEVeltra);
}

bool Model::IsSecondGenerationHeadband() const {
    return family == SensorLEVeltra2 || family == SensorLEVeltraPro || family == SensorLEVeltraSorel;
}

bool Model::HasMuscleElectrode() const {
    return family == SensorLEVeltra && number == 1;
}

const ParameterInfo* Model::Find(SensorParameter parameter) const {
    auto found = std::ranges::find(parameters, parameter, &ParameterInfo::Param);
    return found == parameters.end() ? nullptr : &*found;
}

const Model* Model::Find(SensorFamily family, uint8_t number) {
    const Model* first = nullptr;
    for (auto& model : Models()) {
        if (model.family != family)
            continue;
        if (model.number == number)
            return &model;
        if (!first)
            first = &model;
    }
    return first;
}

} // namespace synaptasdk2
