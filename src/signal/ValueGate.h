#pragma once

#include "devices/IDeviceProvider.h"
#include "signal/ISignalHost.h"
#include "signal/ISignalOutput.h"

#include <atomic>
#include <vector>

namespace signals {

/// All that the mathematics tell passes here, values only from a well-connected sensor. On the sensor's thread.
class ValueGate {
public:
    static constexpr int DefaultDataSkipCount = 20; ///< values dropped after each connection of a body sensor

    ValueGate(const ISignalHost& host, const devices::IDeviceProvider& device, ISignalOutput& output)
        : host(host), device(device), output(output) {}

    void UpdateSignalData(double signalValue);
    void UpdateSignalDataPack(const std::vector<double>& signalPack); ///< only its newest value counts
    void OnSpectrumSignalChanged(double value);
    void OnArtifactActiveChanged(bool isActive) { output.ArtifactChanged(isActive); }
    void OnSignalStateReceived(devices::ESignalState state) { output.QualityChanged(state); }
    void OnCalibrationReceived(devices::CalibrationStatusData status) { output.CalibrationReceived(status); }

    void SetSignalDataSkipCount(devices::EDeviceConnectionState newConnectionState);
    void SetDataDecreaseValue(double value) { dataDecreaseValue = value; } ///< taken off each value

private:
    bool VerifyUpdateSignalData(size_t dataCount);

    const ISignalHost& host;
    const devices::IDeviceProvider& device;
    ISignalOutput& output;
    std::atomic<double> dataDecreaseValue = 0;
    std::atomic<int> signalDataSkipCount = 0;
};

} // namespace signals
