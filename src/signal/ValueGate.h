#pragma once

#include "devices/DeviceStates.h"
#include "signal/ISignalHost.h"

#include <atomic>
#include <vector>

namespace devices {
class DeviceProvider;
}

namespace signals {

/// Where every value leaves the signal code: it lets pass what a well-connected sensor sends. On the sensor's thread.
class ValueGate {
public:
    static constexpr int DefaultDataSkipCount = 20; ///< values dropped after each connection of a body sensor

    ValueGate(ISignalHost& host, devices::DeviceProvider& device) : host(host), device(device) {}

    void UpdateSignalData(double signalValue);
    void UpdateSignalDataPack(const std::vector<double>& signalPack); ///< only its newest value counts
    void OnSpectrumSignalChanged(double value);
    void OnArtifactActiveChanged(bool isActive);
    void OnCalibrationReceived(devices::CalibrationStatusData status);
    void OnSignalStateReceived(devices::ESignalState state);

    void SetSignalDataSkipCount(devices::EDeviceConnectionState newConnectionState);
    void SetDataDecreaseValue(double value) { dataDecreaseValue = value; } ///< taken off each value

private:
    bool VerifyUpdateSignalData(size_t dataCount);

    ISignalHost& host;
    devices::DeviceProvider& device;
    std::atomic<double> dataDecreaseValue = 0;
    std::atomic<int> signalDataSkipCount = 0;
};

} // namespace signals
