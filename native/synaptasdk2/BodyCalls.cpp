#include "Calls.h"

namespace synaptasdk2 {

using enum SensorParameter;

static constexpr SensorFilter supportedFilter = SensorFilter::FilterHPFBwhLvl1CutoffFreq1Hz;

static bool IsBodySensor(SdkHandle sensor) {
    return ReadFromModel(sensor, [](const Model& model) { return model.IsBodySensor(); });
}

int32_t getSupportedFiltersCountSensor(SdkHandle sensor) {
    return IsBodySensor(sensor);
}

uint8_t getSupportedFiltersSensor(SdkHandle sensor, SensorFilter* items, int32_t* count, OpStatus* status) {
    return Try(status, [&] {
        Simulation::Get().With(sensor, [&](Device& device) {
            if (!device.model.IsBodySensor())
                throw notSupported;
            CopyList({supportedFilter}, items, count);
        });
    });
}

uint8_t isSupportedFilterSensor(SdkHandle sensor, SensorFilter filter) {
    return filter == supportedFilter && IsBodySensor(sensor);
}

uint8_t readHardwareFiltersSensor(SdkHandle sensor, SensorFilter* items, int32_t* count, OpStatus* status) {
    return Try(status, [&] {
        Simulation::Get().WithConnected(sensor, [&](Device& device) {
            if (!device.model.Find(ParameterHardwareFilterState))
                throw notSupported;
            CopyList(device.filters, items, count);
        });
    });
}

uint8_t writeHardwareFiltersSensor(SdkHandle sensor, const SensorFilter* items, int32_t count, OpStatus* status) {
    return WriteParameter(sensor, ParameterHardwareFilterState, status, [&](Device& device) {
        if (count < 0 || (count > 0 && !items))
            throw badArgument;
        if (std::any_of(items, items + count, [](SensorFilter filter) { return filter != supportedFilter; }))
            throw notSupported;
        device.filters.assign(items, items + count);
    });
}

uint8_t readExternalSwitchSensor(SdkHandle sensor, SensorExternalSwitchInput* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterExternalSwitchState, value, status);
}

uint8_t writeExternalSwitchSensor(SdkHandle sensor, SensorExternalSwitchInput value, OpStatus* status) {
    return WriteSetting(sensor, ParameterExternalSwitchState, value, status);
}

uint8_t readADCInputSensor(SdkHandle sensor, SensorADCInput* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterADCInputState, value, status);
}

uint8_t writeADCInputSensor(SdkHandle sensor, SensorADCInput value, OpStatus* status) {
    return WriteSetting(sensor, ParameterADCInputState, value, status);
}

uint8_t readElectrodeStateMiotra(SdkHandle sensor, MiotraElectrodeState* value, OpStatus* status) {
    return ReadValue(sensor, value, status, [](Device& device) {
        if (!device.model.IsBodySensor())
            throw notSupported;
        return device.electrodeState;
    });
}

static MiotraColorType ColorOf(SensorFamily family) {
    auto* model = Model::Find(family, 0);
    return model && model->IsBodySensor() ? MiotraColorType::MiotraColorWhite : MiotraColorType::MiotraColorUnknown;
}

uint8_t readColorMiotra(SdkHandle sensor, MiotraColorType* value, OpStatus* status) {
    return ReadValue(sensor, value, status, [](Device& device) {
        if (!device.model.IsBodySensor())
            throw notSupported;
        return ColorOf(device.model.family);
    });
}

void readColorInfo(SensorInfo info, MiotraColorType* color) {
    if (color)
        *color = ColorOf(info.SensFamily);
}

static void RequireFirstGenerationBodySensor(const Device& device) {
    if (!device.model.IsBodySensor() || device.model.HasAmpMode())
        throw notSupported;
}

uint8_t getSignalSettingsMiotra(SdkHandle sensor, MiotraSignalType* value, OpStatus* status) {
    return ReadValue(sensor, value, status, [](Device& device) {
        RequireFirstGenerationBodySensor(device);
        return device.signalType;
    });
}

uint8_t setSignalSettingsMiotra(SdkHandle sensor, MiotraSignalType value, OpStatus* status) {
    return Try(status, [&] {
        Simulation::Get().WithConnected(sensor, [&](Device& device) {
            RequireFirstGenerationBodySensor(device);
            device.signalType = value;
        });
    });
}

uint8_t readChannelCfgMiotraNext(SdkHandle sensor, MiotraNextChCfg* items, int32_t* count, OpStatus* status) {
    return Try(status, [&] {
        Simulation::Get().WithConnected(sensor, [&](Device& device) {
            if (device.model.family != SensorFamily::SensorLEMiotraNext)
                throw notSupported;
            CopyList(device.channelSetup, items, count);
        });
    });
}

uint8_t writeChannelCfgMiotraNext(SdkHandle sensor, const MiotraNextChCfg* items, int32_t count, OpStatus* status) {
    return Try(status, [&] {
        if (count < 0 || (count > 0 && !items))
            throw badArgument;
        Simulation::Get().WithConnected(sensor, [&](Device& device) {
            if (device.model.family != SensorFamily::SensorLEMiotraNext)
                throw notSupported;
            device.channelSetup.assign(items, items + count);
        });
    });
}

uint8_t readSamplingFrequencyEnvelopeSensor(SdkHandle sensor, SensorSamplingFrequency* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterSamplingFrequencyEnvelope, value, status);
}

uint8_t readSamplingFrequencyRespSensor(SdkHandle sensor, SensorSamplingFrequency* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterSamplingFrequencyResp, value, status);
}

uint8_t readMEMSCalibrateStateMiotra(SdkHandle sensor, uint8_t* value, OpStatus* status) {
    return ReadParameter(sensor, ParameterMEMSCalibrationStatus, value, status,
                         [](Device& device) { return device.isMotionCalibrated; });
}

uint8_t readMotionCounterMiotra(SdkHandle sensor, uint32_t* value, OpStatus* status) {
    return ReadParameter(sensor, ParameterMotionCounter, value, status,
                         [](Device& device) { return device.detectedMovementCount; });
}

uint8_t readMotionCounterParamMiotra(SdkHandle sensor, MiotraMotionCounterParam* value, OpStatus* status) {
    return ReadParameter(sensor, ParameterMotionCounterParamPack, value, status,
                         [](Device& device) { return device.motionCounterParam; });
}

uint8_t writeMotionCounterParamMiotra(SdkHandle sensor, MiotraMotionCounterParam value, OpStatus* status) {
    return WriteParameter(sensor, ParameterMotionCounterParamPack, status,
                          [&](Device& device) { device.motionCounterParam = value; });
}

uint8_t readStimulatorAndMAStateMiotra(SdkHandle sensor, MiotraStimulatorMAState* value, OpStatus* status) {
    return ReadParameter(sensor, ParameterStimulatorAndMAState, value, status,
                         [](Device& device) { return device.StimulatorState(); });
}

uint8_t readStimulatorParamMiotra(SdkHandle sensor, MiotraStimulationParams* value, OpStatus* status) {
    return ReadParameter(sensor, ParameterStimulatorParamPack, value, status, [](Device& device) {
        return device.muscleStimulator.stimulationParams.value_or(MiotraStimulationParams{});
    });
}

uint8_t writeStimulatorParamMiotra(SdkHandle sensor, MiotraStimulationParams value, OpStatus* status) {
    return WriteParameter(sensor, ParameterStimulatorParamPack, status,
                          [&](Device& device) { device.muscleStimulator.stimulationParams = value; });
}

uint8_t readMotionAssistantParamMiotra(SdkHandle sensor, MiotraMotionAssistantParams* value, OpStatus* status) {
    return ReadParameter(sensor, ParameterMotionAssistantParamPack, value, status, [](Device& device) {
        return device.muscleStimulator.assistanceParams.value_or(MiotraMotionAssistantParams{});
    });
}

uint8_t writeMotionAssistantParamMiotra(SdkHandle sensor, MiotraMotionAssistantParams value, OpStatus* status) {
    return WriteParameter(sensor, ParameterMotionAssistantParamPack, status,
                          [&](Device& device) { device.muscleStimulator.assistanceParams = value; });
}

} // namespace synaptasdk2
