#include "Calls.h"

namespace synaptasdk2 {

using enum SensorParameter;

template <class T>
static uint8_t CopyModelList(SdkHandle sensor, std::vector<T> Model::* list, T* items, int32_t* count,
                             OpStatus* status) {
    return Try(status, [&] {
        Simulation::Get().With(sensor, [&](Device& device) { CopyList(device.model.*list, items, count); });
    });
}

template <class T>
static int8_t Supports(SdkHandle sensor, std::vector<T> Model::* list, T what) {
    return ReadFromModel(sensor, [&](const Model& model) { return int8_t(std::ranges::count(model.*list, what) > 0); });
}

int32_t getFeaturesCountSensor(SdkHandle sensor) {
    return ReadFromModel(sensor, [](const Model& model) { return int32_t(model.features.size()); });
}

uint8_t getFeaturesSensor(SdkHandle sensor, SensorFeature* items, int32_t* count, OpStatus* status) {
    return CopyModelList(sensor, &Model::features, items, count, status);
}

int8_t isSupportedFeatureSensor(SdkHandle sensor, SensorFeature feature) {
    return Supports(sensor, &Model::features, feature);
}

int32_t getCommandsCountSensor(SdkHandle sensor) {
    return ReadFromModel(sensor, [](const Model& model) { return int32_t(model.commands.size()); });
}

uint8_t getCommandsSensor(SdkHandle sensor, SensorCommand* items, int32_t* count, OpStatus* status) {
    return CopyModelList(sensor, &Model::commands, items, count, status);
}

int8_t isSupportedCommandSensor(SdkHandle sensor, SensorCommand command) {
    return Supports(sensor, &Model::commands, command);
}

int32_t getParametersCountSensor(SdkHandle sensor) {
    return ReadFromModel(sensor, [](const Model& model) { return int32_t(model.parameters.size()); });
}

uint8_t getParametersSensor(SdkHandle sensor, ParameterInfo* items, int32_t* count, OpStatus* status) {
    return CopyModelList(sensor, &Model::parameters, items, count, status);
}

int8_t isSupportedParameterSensor(SdkHandle sensor, SensorParameter parameter) {
    return ReadFromModel(sensor, [&](const Model& model) { return int8_t(model.Find(parameter) != nullptr); });
}

SensorFamily getFamilySensor(SdkHandle sensor) {
    return ReadFromModel(sensor, [](const Model& model) { return model.family; });
}

int32_t getChannelsCountSensor(SdkHandle sensor) {
    return ReadFromModel(sensor, [](const Model& model) { return std::max(1, int32_t(model.electrodes.size())); });
}

uint8_t execCommandSensor(SdkHandle sensor, SensorCommand command, OpStatus* status) {
    return Try(status, [&] { Simulation::Get().Execute(sensor, command); });
}

uint8_t readStateSensor(SdkHandle sensor, SensorState* value, OpStatus* status) {
    return Try(status, [&] {
        if (!value)
            throw badArgument;
        *value = Simulation::Get().State(sensor);
    });
}

static uint8_t ReadText(SdkHandle sensor, std::string Device::* member, char* text, int32_t size, OpStatus* status) {
    return Try(status, [&] {
        Simulation::Get().WithConnected(sensor, [&](Device& device) { CopyText(device.*member, text, size); });
    });
}

uint8_t readNameSensor(SdkHandle sensor, char* text, int32_t size, OpStatus* status) {
    return ReadText(sensor, &Device::name, text, size, status);
}

uint8_t readAddressSensor(SdkHandle sensor, char* text, int32_t size, OpStatus* status) {
    return ReadText(sensor, &Device::address, text, size, status);
}

uint8_t readSerialNumberSensor(SdkHandle sensor, char* text, int32_t size, OpStatus* status) {
    return ReadText(sensor, &Device::serialNumber, text, size, status);
}

static uint8_t WriteText(SdkHandle sensor, SensorParameter parameter, std::string Device::* member, const char* text,
                         int32_t size, int32_t capacity, OpStatus* status) {
    return WriteParameter(sensor, parameter, status, [&](Device& device) {
        if (!text || size < 0 || size >= capacity)
            throw badArgument;
        (device.*member).assign(text, strnlen(text, size));
    });
}

uint8_t writeNameSensor(SdkHandle sensor, const char* text, int32_t size, OpStatus* status) {
    return WriteText(sensor, ParameterName, &Device::name, text, size, SensorNameLen, status);
}

uint8_t writeSerialNumberSensor(SdkHandle sensor, const char* text, int32_t size, OpStatus* status) {
    return WriteText(sensor, ParameterSerialNumber, &Device::serialNumber, text, size, SensorSNLen, status);
}

uint8_t readBattPowerSensor(SdkHandle sensor, int32_t* value, OpStatus* status) {
    return ReadValue(sensor, value, status, [](Device& device) { return device.BatteryPercent(); });
}

uint8_t readBattVoltageSensor(SdkHandle sensor, int32_t* value, OpStatus* status) {
    return ReadValue(sensor, value, status, [](Device& device) { return device.BatteryMillivolt(); });
}

uint8_t readVersionSensor(SdkHandle sensor, SensorVersion* value, OpStatus* status) {
    return ReadValue(sensor, value, status, [](Device& device) { return device.model.version; });
}

uint8_t readSamplingFrequencySensor(SdkHandle sensor, SensorSamplingFrequency* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterSamplingFrequency, value, status);
}

uint8_t writeSamplingFrequencySensor(SdkHandle sensor, SensorSamplingFrequency value, OpStatus* status) {
    return WriteParameter(sensor, ParameterSamplingFrequency, status,
                          [&](Device& device) { device.SetSamplingFrequency(value); });
}

uint8_t readGainSensor(SdkHandle sensor, SensorGain* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterGain, value, status);
}

uint8_t writeGainSensor(SdkHandle sensor, SensorGain value, OpStatus* status) {
    return WriteSetting(sensor, ParameterGain, value, status);
}

uint8_t readDataOffsetSensor(SdkHandle sensor, SensorDataOffset* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterOffset, value, status);
}

uint8_t writeDataOffsetSensor(SdkHandle sensor, SensorDataOffset value, OpStatus* status) {
    return WriteSetting(sensor, ParameterOffset, value, status);
}

uint8_t readFirmwareModeSensor(SdkHandle sensor, SensorFirmwareMode* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterFirmwareMode, value, status);
}

uint8_t writeFirmwareModeSensor(SdkHandle sensor, SensorFirmwareMode value, OpStatus* status) {
    return WriteSetting(sensor, ParameterFirmwareMode, value, status);
}

uint8_t readSamplingFrequencyMEMSSensor(SdkHandle sensor, SensorSamplingFrequency* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterSamplingFrequencyMEMS, value, status);
}

uint8_t readAccelerometerSensSensor(SdkHandle sensor, SensorAccelerometerSensitivity* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterAccelerometerSens, value, status);
}

uint8_t writeAccelerometerSensSensor(SdkHandle sensor, SensorAccelerometerSensitivity value, OpStatus* status) {
    return WriteSetting(sensor, ParameterAccelerometerSens, value, status);
}

uint8_t readGyroscopeSensSensor(SdkHandle sensor, SensorGyroscopeSensitivity* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterGyroscopeSens, value, status);
}

uint8_t writeGyroscopeSensSensor(SdkHandle sensor, SensorGyroscopeSensitivity value, OpStatus* status) {
    return WriteSetting(sensor, ParameterGyroscopeSens, value, status);
}

uint8_t readSamplingFrequencyResistSensor(SdkHandle sensor, SensorSamplingFrequency* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterSamplingFrequencyResist, value, status);
}

uint8_t readSamplingFrequencyFPGSensor(SdkHandle sensor, SensorSamplingFrequency* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterSamplingFrequencyFPG, value, status);
}

uint8_t readIrAmplitudeFPGSensor(SdkHandle sensor, IrAmplitude* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterIrAmplitude, value, status);
}

uint8_t writeIrAmplitudeFPGSensor(SdkHandle sensor, IrAmplitude value, OpStatus* status) {
    return WriteSetting(sensor, ParameterIrAmplitude, value, status);
}

uint8_t readRedAmplitudeFPGSensor(SdkHandle sensor, RedAmplitude* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterRedAmplitude, value, status);
}

uint8_t writeRedAmplitudeFPGSensor(SdkHandle sensor, RedAmplitude value, OpStatus* status) {
    return WriteSetting(sensor, ParameterRedAmplitude, value, status);
}

uint8_t readAmpMode(SdkHandle sensor, SensorAmpMode* value, OpStatus* status) {
    return ReadValue(sensor, value, status, [](Device& device) {
        if (!device.model.HasAmpMode())
            throw notSupported;
        return device.ampMode;
    });
}

uint8_t pingOrnaly(SdkHandle sensor, uint8_t marker, OpStatus* status) {
    return Try(status, [&] {
        Simulation::Get().WithConnected(sensor, [&](Device& device) {
            if (device.model.IsBodySensor() || !device.model.HasAmpMode())
                throw notSupported;
            device.marker = marker;
        });
    });
}

static std::vector<EEGChannelInfo> ChannelsOf(const Device& device) {
    std::vector<EEGChannelInfo> channels;
    for (EEGChannelId electrode : device.model.electrodes) {
        EEGChannelInfo info = {electrode, EEGChannelType::EEGChTypeRef, {}, uint8_t(channels.size())};
        std::snprintf(info.Name, sizeof info.Name, "%s", ElectrodeName(electrode));
        channels.push_back(info);
    }
    std::ranges::sort(channels, {}, &EEGChannelInfo::Id);
    return channels;
}

static uint8_t ReadChannels(SdkHandle sensor, bool (Model::*isOfLine)() const, EEGChannelInfo* items, int32_t* count,
                            OpStatus* status) {
    return Try(status, [&] {
        Simulation::Get().WithConnected(sensor, [&](Device& device) {
            if (!(device.model.*isOfLine)())
                throw notSupported;
            CopyList(ChannelsOf(device), items, count);
        });
    });
}

uint8_t readSupportedChannelsVeltra2(SdkHandle sensor, EEGChannelInfo* items, int32_t* count, OpStatus* status) {
    return ReadChannels(sensor, &Model::IsSecondGenerationHeadband, items, count, status);
}

uint8_t readSupportedChannelsVantor(SdkHandle sensor, EEGChannelInfo* items, int32_t* count, OpStatus* status) {
    return ReadChannels(sensor, &Model::IsClinicalAmplifier, items, count, status);
}

uint8_t readAmplifierParamVeltra2(SdkHandle sensor, Veltra2AmplifierParamNative* value, OpStatus* status) {
    return ReadValue(sensor, value, status, [](Device& device) {
        if (!device.model.IsSecondGenerationHeadband())
            throw notSupported;
        return device.amplifierParams;
    });
}

uint8_t writeAmplifierParamVeltra2(SdkHandle sensor, Veltra2AmplifierParamNative value, OpStatus* status) {
    return Try(status, [&] {
        Simulation::Get().WithConnected(sensor, [&](Device& device) {
            if (!device.model.IsSecondGenerationHeadband())
                throw notSupported;
            device.amplifierParams = value;
        });
    });
}

} // namespace synaptasdk2
