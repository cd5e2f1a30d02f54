#include "devices/simulation/FakeSensorBase.h"

#include "devices/simulation/FakeExceptions.h"
#include "devices/simulation/FakeSynaptaSDKInstance.h"
#include "engine/core/EnumNames.h"

namespace devices::simulation {

using engine::EnumName;

FakeSensorBase::FakeSensorBase(engine::Guid id, const device_sdk::SensorInfo& info, const FakeSensorModel& model)
    : FakeObjectBase(id), sensor(std::make_shared<FakeSensorCommon>(info, model)) {}

void FakeSensorBase::SignSources() {
    sensor->EventBatteryChanged().Add({shared_from_this(), &FakeSensorBase::OnBattery});
    sensor->EventSensorStateChanged().Add({shared_from_this(), &FakeSensorBase::OnState});
}

void FakeSensorBase::Connect() {
    StopAllSignals();
    sensor->Connect();
}

void FakeSensorBase::Disconnect() {
    StopAllSignals();
    sensor->Disconnect();
}

bool FakeSensorBase::IsSupportedFeature(device_sdk::SensorFeature feature) const {
    return sensor->IsSupportedFeature(feature);
}
bool FakeSensorBase::IsSupportedCommand(device_sdk::SensorCommand command) const {
    return sensor->IsSupportedCommand(command);
}
bool FakeSensorBase::IsSupportedParameter(device_sdk::SensorParameter parameter) const {
    return sensor->IsSupportedParameter(parameter);
}

void FakeSensorBase::ExecCommand(device_sdk::SensorCommand command) {
    if (!IsSupportedCommand(command))
        throw FakeSensorNotSupportedException("SensFamily " + EnumName(SensFamily()) + ", SensorCommand " +
                                              EnumName(command));
    OnCustomCommandExecuted(command);
}

void FakeSensorBase::ThrowCommandNotImplemented(device_sdk::SensorCommand command) {
    throw FakeSensorNotImplException("SensorCommand " + EnumName(command));
}

void FakeSensorBase::Dispose() {
    sensor->Dispose();
    batteryChanged.Clear();
    sensorStateChanged.Clear();
    FakeSynaptaSDKInstance::RemoveFakeObject(*this);
}

} // namespace devices::simulation
