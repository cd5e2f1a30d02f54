#include "Model.h"

#include <algorithm>

namespace synaptasdk2 {

using enum SensorFamily;
using enum SensorFeature;
using enum SensorCommand;
using enum SensorParameter;
using enum SensorParamAccess;
using enum EEGChannelId;

static const std::vector<ParameterInfo> common = {
    {ParameterSensorFamily, ParamAccessRead},
    {ParameterName, ParamAccessReadWrite},
    {ParameterState, ParamAccessReadNotify},
    {ParameterAddress, ParamAccessRead},
    {ParameterSerialNumber, ParamAccessRead},
    {ParameterBattPower, ParamAccessReadNotify},
    {ParameterFirmwareVersion, ParamAccessRead},
    {ParameterSamplingFrequency, ParamAccessRead},
    {ParameterGain, ParamAccessRead},
    {ParameterOffset, ParamAccessRead},
    {ParameterFirmwareMode, ParamAccessRead},
};

static const std::vector<ParameterInfo> bodyParameters = {
    {ParameterSamplingFrequency, ParamAccessReadWrite},
    {ParameterExternalSwitchState, ParamAccessReadWrite},
    {ParameterHardwareFilterState, ParamAccessReadWrite},
    {ParameterGain, ParamAccessReadWrite},
    {ParameterOffset, ParamAccessReadWrite},
    {ParameterADCInputState, ParamAccessReadWrite},
    {ParameterElectrodeState, ParamAccessReadNotify},
};

static const std::vector<ParameterInfo> motionParameters = {
    {ParameterSamplingFrequencyMEMS, ParamAccessRead},
    {ParameterSamplingFrequencyFPG, ParamAccessRead},
    {ParameterAccelerometerSens, ParamAccessReadWrite},
    {ParameterGyroscopeSens, ParamAccessReadWrite},
    {ParameterIrAmplitude, ParamAccessReadWrite},
    {ParameterRedAmplitude, ParamAccessReadWrite},
    {ParameterAmplifier, ParamAccessRead},
    {ParameterSamplingFrequencyResist, ParamAccessRead},
};

static const std::vector<ParameterInfo> amplifierParameters = {
    {ParameterAmplifier, ParamAccessReadWrite},
    {ParameterSensorChannels, ParamAccessRead},
    {ParameterSamplingFrequencyResist, ParamAccessRead},
};

static const std::vector<SensorFeature> headbandFeatures = {FeatureSignal, FeatureResist};
static const std::vector<SensorFeature> motionFeatures = {FeatureSignal, FeatureResist, FeatureMEMS, FeatureFPG};
static const std::vector<SensorCommand> bodyCommands = {CommandStartSignal, CommandStopSignal};
static const std::vector<SensorCommand> headbandCommands = {CommandStartSignal, CommandStopSignal, CommandStartResist,
                                                            CommandStopResist};
static const std::vector<SensorCommand> motionCommands = {CommandStartSignal, CommandStopSignal, CommandStartResist,
                                                          CommandStopResist,  CommandStartMEMS,  CommandStopMEMS,
                                                          CommandStartFPG,    CommandStopFPG};

static const std::vector<EEGChannelId> four = {EEGChIdO1, EEGChIdO2, EEGChIdT3, EEGChIdT4};
static const std::vector<EEGChannelId> fourShuffled = {EEGChIdO2, EEGChIdT3, EEGChIdT4, EEGChIdO1};
static const std::vector<EEGChannelId> eightShuffled = {EEGChIdO2, EEGChIdT3, EEGChIdT4, EEGChIdO1,
                                                        EEGChIdC3, EEGChIdP3, EEGChIdP4, EEGChIdC4};

/// The common parameters with a kind's own in their place or behind them.
static std::vector<ParameterInfo> With(const std::vector<ParameterInfo>& own) {
    auto all = common;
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
    static const std::vector<Model> models = {
        {SensorLEVeltra, 0, "Veltra", 130021, first, four, headbandFeatures, headbandCommands, With({}), head},
        {SensorLEVeltra, 1, "Veltra Sorel", 450015, sorel, four, headbandFeatures, headbandCommands, With({}), head},
        {SensorLEVeltraBlack, 0, "Veltra Black", 140021, first, four, motionFeatures, motionCommands,
         With(motionParameters), head},
        {SensorLEHeadband, 6, "Headband", 820873, first, four, motionFeatures, motionCommands, With(motionParameters),
         head},
        {SensorLEVeltra2, 2, "Veltra2", 403045, second, fourShuffled, headbandFeatures, headbandCommands,
         With(amplifierParameters), head},
        {SensorLEVeltraPro, 2, "Veltra2 Pro", 403145, second, eightShuffled, headbandFeatures, headbandCommands,
         With(amplifierParameters), head},
        {SensorLEVeltraSorel, 2, "VL2 sorel4", 403245, second, fourShuffled, headbandFeatures, headbandCommands,
         With(amplifierParameters), head},
        {SensorLEVeltraSorel, 3, "VL2 sorel8", 403345, second, eightShuffled, headbandFeatures, headbandCommands,
         With(amplifierParameters), head},
        {SensorLEMiotra,
         3,
         "Miotra_White",
         110125,
         muscle,
         {},
         {FeatureSignal},
         bodyCommands,
         With(bodyParameters),
         body},
        {SensorLEPinnet,
         0,
         "Pinnet_White",
         111229,
         muscle,
         {},
         {FeatureSignal},
         bodyCommands,
         With(bodyParameters),
         body},
        {SensorLEMiotraNext,
         2,
         "MiotraNext",
         500001,
         muscle,
         {},
         {FeatureSignal},
         bodyCommands,
         With(bodyParameters),
         body},
    };
    return models;
}

static const std::map<EEGChannelId, const char*> electrodeNames = {
    {EEGChIdO1, "O1"}, {EEGChIdO2, "O2"}, {EEGChIdT3, "T3"}, {EEGChIdT4, "T4"},
    {EEGChIdC3, "C3"}, {EEGChIdC4, "C4"}, {EEGChIdP3, "P3"}, {EEGChIdP4, "P4"},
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

bool Model::HasAmpMode() const {
    return !IsBody() ? family != SensorLEVeltra : family == SensorLEMiotraNext;
}

bool Model::IsSecondGeneration() const {
    return family == SensorLEVeltra2 || family == SensorLEVeltraPro || family == SensorLEVeltraSorel;
}

bool Model::WatchesMuscle() const {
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
