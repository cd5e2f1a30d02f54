#pragma once

#include "devices/IDeviceProvider.h"
#include "signal/ISignalHost.h"
#include "signal/ISignalOutput.h"

#include <atomic>
#include <vector>

namespace signals {

/// Forwards the values that the signal analysis has computed. Values of a body sensor are forwarded only while the
/// sensor is connected and its electrodes touch the skin. Called on the sensor's thread, or on the main thread when a
/// session starts.
class ValueGate {
public:
    static constexpr int defaultDataSkipCount = 20; ///< number of values to drop after a body sensor connects

    ValueGate(const ISignalHost& host, const devices::IDeviceProvider& device, ISignalOutput& output)
        : host(host), device(device), output(output) {}

    void UpdateSignalData(double signalValue);
    void UpdateSignalDataPack(const std::vector<double>& signalPack); ///< forwards only the newest value
    void OnSpectrumSignalChanged(double value);
    void OnArtifactActiveChanged(bool isActive) { output.OnArtifactChanged(isActive); }
    void OnSignalStateReceived(devices::ESignalState state) { output.OnQualityChanged(state); }
    void OnCalibrationReceived(devices::CalibrationStatusData status) { output.OnCalibrationProgress(status); }

    void SetSignalDataSkipCount(devices::EDeviceConnectionState newConnectionState);
    void SetValueOffset(double value) { dataDecreaseValue = value; } ///< offset to subtract from each value

private:
    bool VerifyUpdateSignalData(size_t dataCount);

    const ISignalHost& host;
    const devices::IDeviceProvider& device;
    ISignalOutput& output;
    std::atomic<double> dataDecreaseValue = 0;
    std::atomic<int> signalDataSkipCount = 0;
};

} // namespace signals
