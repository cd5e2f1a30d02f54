#include "devices/simulation/FakeSynaptaSDKController.h"

#include "devices/simulation/FakeExceptions.h"
#include "devices/simulation/FakeMiotraSensorAll.h"
#include "devices/simulation/FakeScanner.h"
#include "devices/simulation/FakeVeltra2Sensor.h"
#include "devices/simulation/FakeVeltraSorelSensor.h"

namespace devices::simulation {

using Controller = FakeSynaptaSDKController;

static FakeScanner& ScannerAction(const Controller::ScannerPtr& scanner) {
    if (auto* fake = dynamic_cast<FakeScanner*>(scanner.get()))
        return *fake;
    throw FakeSensorNotImplException("Cant convert IScanner->FakeScanner" +
                                     std::string(scanner ? ", scanner is of another class" : ", scanner is null"));
}

template <class TSensor>
static TSensor& SensorAction(const Controller::Sensor& sensor) {
    if (auto* fake = dynamic_cast<TSensor*>(sensor.get()))
        return *fake;
    throw FakeSensorNotImplException("Cant convert ISensor->" + engine::ShortTypeName(typeid(TSensor)) +
                                     (sensor ? ", sensor is " + sensor->Name() : ", sensor is null"));
}

Controller::ScannerPtr Controller::CreateScanner(const std::vector<device_sdk::SensorFamily>& filter) {
    return FakeSynaptaSDKInstance::CreateScanner(filter);
}

void Controller::SetScannerFoundResult(const ScannerPtr& scanner,
                                       const std::vector<device_sdk::SensorFamily>& sensorTypes) {
    ScannerAction(scanner).FilterAndSetFoundedSensors(sensorTypes, true);
}

void Controller::SetConnectionState(const Sensor& sensor, bool inRange) {
    SensorAction<FakeSensorBase>(sensor).SetConnectionState(inRange);
}

void Controller::SetPowerValue(const Sensor& sensor, int value) {
    SensorAction<FakeSensorBase>(sensor).SetBatteryValue(value);
}

void Controller::SetMiotraElectrodeState(const Sensor& sensor, bool inRange) {
    using enum device_sdk::MiotraElectrodeState;
    SensorAction<FakeMiotraSensorAll>(sensor).SetElectrodeState(inRange ? ElStNormal : ElStDetached);
}

void Controller::SetVeltraElectrodeState(const Sensor& sensor, bool o1, bool o2, bool t3, bool t4) {
    auto resist = FakeVeltraResistSignal::GetResist;
    SetVeltraElectrodeStateValues(sensor, resist(o1), resist(o2), resist(t3), resist(t4));
}

void Controller::SetVeltraElectrodeStateValues(const Sensor& sensor, double o1, double o2, double t3, double t4) {
    // Second-generation headbands report their channels in the order O2, T3, T4, O1.
    if (auto* second = dynamic_cast<FakeVeltra2SensorBase*>(sensor.get()))
        return second->SetResist({0, {o2, t3, t4, o1}, {}});
    SensorAction<FakeVeltraSensorBase>(sensor).SetResist({o1, o2, t3, t4});
}

void Controller::SetVeltraSorelEegSignalPreset(const Sensor& sensor, ECalibrationStagePreset type) {
    SensorAction<FakeVeltraSorelSensor>(sensor).SetSignalPreset(type);
}

void Controller::SetVeltraSorelEmgChannelState(const Sensor& sensor, bool isNormal) {
    SensorAction<FakeVeltraSorelSensor>(sensor).SetEmgChannelState(isNormal);
}

void Controller::UpSignal(const Sensor& sensor) {
    SensorAction<FakeSensorBase>(sensor).UpSignal();
}

void Controller::DownSignal(const Sensor& sensor) {
    SensorAction<FakeSensorBase>(sensor).DownSignal();
}

} // namespace devices::simulation
