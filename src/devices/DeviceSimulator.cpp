#include "devices/DeviceSimulator.h"

#include "devices/DeviceProvider.h"
#include "engine/core/Random.h"

#include <algorithm>

namespace devices {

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
