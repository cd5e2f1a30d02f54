#include "devices/DeviceSimulator.h"

#include "device_sdk/SimulatedSensors.h"
#include "devices/DeviceBattery.h"
#include "devices/DeviceProvider.h"
#include "engine/core/Format.h"
#include "engine/core/Random.h"

#include <algorithm>
#include <cmath>

namespace devices {

using device_sdk::SimulatedSensors;

void DeviceSimulator::DeviceFound(records::EGameDeviceType deviceType) {
    if (deviceType != records::EGameDeviceType::NotSelected)
        DeviceFound(SensorUtils::GetSensorFilter(deviceType));
}

void DeviceSimulator::DeviceFound(const std::vector<device_sdk::SensorFamily>& sensFilter) {
    std::string line = "devices";
    for (auto family : sensFilter)
        line += " " + std::to_string(int(family));
    SimulatedSensors::RunCommand(line);
}

bool DeviceSimulator::SetConnectionStateToLastDevice(EDeviceConnectionState newConnectionState) {
    bool isConnected = newConnectionState == EDeviceConnectionState::DEVICE_CONNECTED;
    return SimulatedSensors::RunCommand(isConnected ? "range 1" : "range 0");
}

void DeviceSimulator::SetBatteryValueByState(EDevicePowerState state) {
    SetBatteryValue(state == EDevicePowerState::DEVICE_POWER_NORMAL ? 100
                    : state == EDevicePowerState::DEVICE_LOW_POWER  ? DeviceBattery::POWER_TRIGGER_LOW
                                                                    : DeviceBattery::POWER_TRIGGER_CRITICALLY);
}

void DeviceSimulator::SetBatteryValue(int newValue) {
    SimulatedSensors::RunCommand("battery " + std::to_string(newValue));
}

void DeviceSimulator::SetElectrodeState(EDeviceElectrodeState state) {
    SimulatedSensors::RunCommand(state == EDeviceElectrodeState::ELECTRODE_LOST ? "contact all 0" : "contact all 1");
}

void DeviceSimulator::SetResistState(bool o1Normal, bool o2Normal, bool t3Normal, bool t4Normal) {
    SimulatedSensors::RunCommand(engine::Format("contact O1 {0}", int(o1Normal)));
    SimulatedSensors::RunCommand(engine::Format("contact O2 {0}", int(o2Normal)));
    SimulatedSensors::RunCommand(engine::Format("contact T3 {0}", int(t3Normal)));
    SimulatedSensors::RunCommand(engine::Format("contact T4 {0}", int(t4Normal)));
}

void DeviceSimulator::SetResistState(double o1, double o2, double t3, double t4) {
    SetResistState(std::isfinite(o1), std::isfinite(o2), std::isfinite(t3), std::isfinite(t4));
    for (auto [electrode, ohm] : {std::pair("O1", o1), {"O2", o2}, {"T3", t3}, {"T4", t4}})
        if (std::isfinite(ohm))
            SimulatedSensors::RunCommand(engine::Format("resist {0} {1}", electrode, int64_t(ohm)));
}

std::string DeviceSimulator::MathValueCommandPrefix() const {
    bool isHeadband = !provider || provider->selectedDeviceType() == records::EGameDeviceType::Veltra;
    return isHeadband ? "relax " : "tension ";
}

void DeviceSimulator::ChangeMathValue(int delta) {
    SimulatedSensors::RunCommand(MathValueCommandPrefix() + (delta < 0 ? "-" : "+") +
                                 std::to_string(std::abs(delta) / 100.0));
}

void DeviceSimulator::SetMathValue(int value) {
    SimulatedSensors::RunCommand(MathValueCommandPrefix() + std::to_string(value / 100.0));
}

void DeviceSimulator::SetMathSignalQuality(ESignalState value) {
    SimulatedSensors::RunCommand(value == ESignalState::SIGNAL_QUALITY_NORMAL ? "contact all 1" : "contact all 0");
}

/// If `value` is true, simulates a clenched jaw, which causes artifacts. Otherwise, simulates relaxed muscles.
void DeviceSimulator::SetMathSignalArtifact(bool value) {
    SimulatedSensors::RunCommand(value ? "tension 1" : "tension 0");
}

/// Sets the simulated power of the muscle signal: high if `value` is positive, otherwise low.
void DeviceSimulator::SetMathSpectrumValue(double value) {
    SimulatedSensors::RunCommand(value > 0 ? "tension 0.5" : "tension 0");
}

bool DeviceSimulator::IsEnabled() const {
    return provider->deviceToAppStateList().Contains(DeviceToAppState::SimulateSignal);
}

double DeviceSimulator::GetSignalValue() const {
    double level = GetClampedSignalValue(simulateSignalValue);
    auto& random = engine::Random::Shared();
    if (provider->selectedDeviceType() == records::EGameDeviceType::Veltra)
        return level > 0 ? level / 100000 : random.Value();
    return (level > 0 ? level : random.Range(SIGNAL_MIN, SIGNAL_MAX)) / 1000000;
}

std::vector<double> DeviceSimulator::GetSignalValuePack(int packLen) const {
    std::vector<double> values(size_t(std::max(packLen, 0)));
    std::ranges::generate(values, [&] { return GetSignalValue(); });
    return values;
}

std::vector<double> DeviceSimulator::GetSimulatedEegCalibrationData(double cbTime, int simulateFreqHz) const {
    return GetSignalValuePack(int(simulateFreqHz * cbTime));
}

double DeviceSimulator::GetClampedSignalValue(double value) {
    return std::clamp(value, double(SIGNAL_MIN), double(SIGNAL_MAX));
}

engine::Version DeviceSimulator::GetTestDeviceVersion(bool isSorel) {
    return {isSorel ? 138 : 1, 0, 0};
}

} // namespace devices
