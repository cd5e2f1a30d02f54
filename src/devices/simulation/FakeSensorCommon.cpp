#include "devices/simulation/FakeSensorCommon.h"

#include "devices/simulation/FakeExceptions.h"
#include "devices/simulation/FakeSynaptaSDKInstance.h"
#include "engine/core/EnumNames.h"

#include <algorithm>

namespace devices::simulation {

using device_sdk::ParameterInfo;
using device_sdk::SensorParamAccess;
using device_sdk::SensorState;
using engine::EnumName;
using enum device_sdk::SensorParameter;
using enum device_sdk::SensorParamAccess;

static const std::vector<ParameterInfo> defaultParameterInfos = {
    {ParameterSensorFamily, ParamAccessRead},
    {ParameterName, ParamAccessRead},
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

FakeSensorCommon::FakeSensorCommon(const device_sdk::SensorInfo& info, const FakeSensorModel& model)
    : samplingFrequency(model.settings.samplingFrequency), gain(model.settings.gain),
      dataOffset(model.settings.dataOffset), firmwareMode(model.settings.firmwareMode), model(model),
      family(info.SensFamily), address(info.Address), parametersInfo(defaultParameterInfos), name(info.Name),
      serialNumber(info.SerialNumber), state(model.settings.state), battPower(model.settings.battPower) {
    for (auto& parameter : defaultParameterInfos)
        parameters.push_back(parameter.Param);
    parameters = GetArray(parameters, model.parameters);
    for (auto& own : model.parameterInfos) {
        auto same = std::ranges::find(parametersInfo, own.Param, &ParameterInfo::Param);
        if (same == parametersInfo.end())
            parametersInfo.push_back(own);
        else
            *same = own;
    }
}

std::string FakeSensorCommon::Name() const {
    std::lock_guard lock(mutex);
    return name;
}
void FakeSensorCommon::SetName(const std::string& value) {
    std::lock_guard lock(mutex);
    name = value;
}
std::string FakeSensorCommon::SerialNumber() const {
    std::lock_guard lock(mutex);
    return serialNumber;
}
void FakeSensorCommon::SetSerialNumber(const std::string& value) {
    std::lock_guard lock(mutex);
    serialNumber = value;
}

bool FakeSensorCommon::IsSupportedFeature(device_sdk::SensorFeature feature) const {
    return std::ranges::count(model.features, feature) > 0;
}
bool FakeSensorCommon::IsSupportedCommand(device_sdk::SensorCommand command) const {
    return std::ranges::count(model.commands, command) > 0;
}
bool FakeSensorCommon::IsSupportedParameter(device_sdk::SensorParameter parameter) const {
    return std::ranges::count(parameters, parameter) > 0;
}

void FakeSensorCommon::ExecCommand(device_sdk::SensorCommand command) {
    throw FakeSensorNotSupportedException("Sensor '" + EnumName(family) + "' not impl base command '" +
                                          EnumName(command) + "'");
}

void FakeSensorCommon::ChangeStateAfterDelay(SensorState value) {
    FakeSynaptaSDKInstance::StartTaskIfDelay([self = shared_from_this(), value] { self->ChangeSensorState(value); },
                                             CON_STATE_DELAY);
}

void FakeSensorCommon::ChangeSensorState(SensorState value) {
    state = value;
    sensorStateChanged(shared_from_this(), value);
}

void FakeSensorCommon::ChangeBatPower(int value) {
    int percent = std::clamp(value, 0, 100);
    battPower = percent;
    batteryChanged(shared_from_this(), percent);
}

void FakeSensorCommon::Dispose() {
    Disconnect();
    batteryChanged.Clear();
    sensorStateChanged.Clear();
}

std::optional<SensorParamAccess> FakeSensorCommon::GetParameterAccess(device_sdk::SensorParameter parameter) const {
    auto found = std::ranges::find(parametersInfo, parameter, &ParameterInfo::Param);
    return found == parametersInfo.end() ? std::nullopt : std::optional(found->ParamAccess);
}

bool FakeSensorCommon::IsParameterSupportedRead(device_sdk::SensorParameter parameter) const {
    auto access = GetParameterAccess(parameter);
    return access && access != ParamAccessWrite;
}

bool FakeSensorCommon::IsParameterSupportedWrite(device_sdk::SensorParameter parameter) const {
    auto access = GetParameterAccess(parameter);
    return access == ParamAccessWrite || access == ParamAccessReadWrite;
}

} // namespace devices::simulation
