#include "devices/DeviceConfigureAction.h"
#include "devices/DeviceProvider.h"
#include "devices/MainLog.h"
#include "devices/MiotraDeviceConfig.h"
#include "devices/VeltraDeviceConfig.h"

#include <algorithm>

// The steps of a DeviceConfigureAction, which run on its worker thread.
namespace devices {

using device_sdk::IMiotraSensor;
using device_sdk::IMiotraSensorBase;
using device_sdk::SensorParameter;
using engine::EnumName;

template <class T>
T* DeviceConfigureAction::CheckSensorType() {
    auto* sensor = dynamic_cast<T*>(target.get());
    if (!sensor)
        MainLog::Error("[DeviceConfigureAction][CheckSensorType] Cant convert sensor to " +
                       engine::ShortTypeName(typeid(T)));
    return sensor;
}

bool DeviceConfigureAction::CheckFeatureSignal() {
    if (target->IsSupportedFeature(device_sdk::SensorFeature::FeatureSignal))
        return true;
    MainLog::Error("[DeviceConfigureAction][CheckFeatureSignal] Signal is unsupported");
    return false;
}

bool DeviceConfigureAction::ExecuteStartSignal() {
    return deviceProvider.SwitchSignal(true, true);
}

bool DeviceConfigureAction::ExecuteStopSignal() {
    return deviceProvider.SwitchSignal(false, true);
}

bool DeviceConfigureAction::SetupConcreteMiotraSensor() {
    if (auto* normal = dynamic_cast<IMiotraSensor*>(target.get())) {
        ConfigNormalMiotra(*normal);
        return true;
    }
    if (SensorUtils::IsSensorOf<device_sdk::IMiotraNextSensor>(target))
        return true;
    MainLog::Error("[DeviceConfigureAction][CallSetupConcreteMiotraSensor] cant determinate any miotra");
    return false;
}

void DeviceConfigureAction::ConfigNormalMiotra(IMiotraSensor& sensor) {
    auto& config = MiotraDeviceConfig::Device;
    sensor.SetSignalTypeMiotra(config.SignalType);
    if (SensorUtils::IsSupportedParameterToWrite(target, SensorParameter::ParameterOffset))
        sensor.SetDataOffset(config.Offset);
    if (SensorUtils::IsSupportedParameterToWrite(target, SensorParameter::ParameterADCInputState))
        sensor.SetADCInput(config.ADCInputState);
    if (SensorUtils::IsSupportedParameterToWrite(target, SensorParameter::ParameterSamplingFrequency))
        sensor.SetSamplingFrequency(config.SamplingFreq);
}

bool DeviceConfigureAction::SetupBaseMiotraSensor() {
    auto* sensor = CheckSensorType<IMiotraSensorBase>();
    if (!sensor)
        return false;
    auto& config = MiotraDeviceConfig::Device;
    auto gain = SensorUtils::IsSensorOf<IMiotraSensor>(target) ? config.GainForNormal : config.GainForNext;
    SensorUtils::TryActionIsSupportedParameterToWrite(target, SensorParameter::ParameterGain,
                                                      [&] { sensor->SetGain(gain); });
    return true;
}

bool DeviceConfigureAction::SetupMiotraElectrodesSource() {
    auto* sensor = CheckSensorType<IMiotraSensorBase>();
    if (!sensor)
        return false;
    try {
        if (!SensorUtils::IsSupportedParameterToWrite(target, SensorParameter::ParameterExternalSwitchState))
            return false;
        sensor->SetExtSwInput(neededSwitchInput);
        auto input = sensor->ExtSwInput();
        MainLog::Info("[DeviceConfigureAction][SetupMiotraElectrodesSource] device electrodes needed: " +
                      EnumName(neededSwitchInput) + ", sensor.ExtSwInput: " + EnumName(input));
        return input == neededSwitchInput;
    } catch (...) {
        MainLog::Exception("[DeviceConfigureAction][SetupMiotraElectrodesSource] ex msg: ");
        return false;
    }
}

bool DeviceConfigureAction::SetupMiotraFilters() {
    auto* sensor = CheckSensorType<IMiotraSensorBase>();
    if (!sensor)
        return false;
    try {
        if (!SensorUtils::IsSupportedParameterToWrite(target, SensorParameter::ParameterHardwareFilterState))
            return false;
        if (!target->IsSupportedCommand(device_sdk::SensorCommand::CommandStartEnvelope))
            MainLog::Info("[DeviceConfigureAction][SetupMiotraFilters] Is miotra not a envelope! ");
        sensor->SetHardwareFilters(neededFilters);
        return true;
    } catch (...) {
        MainLog::Exception("[DeviceConfigureAction][SetupMiotraFilters] ex msg: ");
        return false;
    }
}

bool DeviceConfigureAction::SetupVeltraSensor() {
    return CheckSensorType<device_sdk::IFourElectrodes>() != nullptr;
}

bool DeviceConfigureAction::SetupVeltra2Sensor() {
    auto* sensor = CheckSensorType<device_sdk::IVeltra2Sensor>();
    if (!sensor)
        return false;
    auto channels = SensorUtils::ParseVl2EEGChannelInfo(sensor->SupportedChannelsVeltra2());
    deviceProvider.electrodes().UpdateVl2ChannelsInfo(channels);
    deviceProvider.channels().UpdateVl2ChannelsInfo(channels);

    auto& config = VeltraDeviceConfig::VL2;
    auto amplifier = sensor->AmplifierParamVeltra2();
    std::ranges::fill(amplifier.ChSignalMode, config.chMode);
    std::fill(amplifier.ChResistUse.begin(), amplifier.ChResistUse.end(), config.resistUse);
    std::ranges::fill(amplifier.ChGain, config.chGain);
    amplifier.Current = config.genCurr;
    try {
        sensor->SetAmplifierParamVeltra2(amplifier);
        return true;
    } catch (...) {
        return false;
    }
}

} // namespace devices
