#pragma once

#include "devices/DeviceStates.h"

#include <vector>

namespace signals {

/// Receives all results of the signal processing. The functions are called on the sensor's thread, or on the main
/// thread when a session starts, and must not block.
class ISignalOutput {
public:
    virtual ~ISignalOutput() = default;

    /// Receives the computed values, oldest first. `pack` is never empty.
    virtual void OnValuePackReceived(const std::vector<double>& pack) = 0;
    virtual void OnMusclePowerReceived(double value) = 0;
    virtual void OnArtifactChanged(bool isActive) = 0;
    virtual void OnQualityChanged(devices::ESignalState state) = 0;
    /// Receives the progress of the calibration that measures the user's baseline.
    virtual void OnCalibrationProgress(devices::CalibrationStatusData status) = 0;
};

} // namespace signals
