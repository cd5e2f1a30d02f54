#pragma once

#include "devices/DeviceStates.h"

#include <vector>

namespace signals {

/// Receives all results of the signal processing. The functions are called on the sensor's thread, and must not block.
class ISignalOutput {
public:
    virtual ~ISignalOutput() = default;

    virtual void
    OnValuePackReceived(const std::vector<double>& pack) = 0; ///< computed values, oldest first; never empty
    virtual void OnMusclePowerReceived(double value) = 0; ///< power of the muscle signal
    virtual void OnArtifactChanged(bool isActive) = 0;
    virtual void OnQualityChanged(devices::ESignalState state) = 0;
    /// Receives the progress of the calibration that measures the user's baseline.
    virtual void OnCalibrationProgress(devices::CalibrationStatusData status) = 0;
};

} // namespace signals
