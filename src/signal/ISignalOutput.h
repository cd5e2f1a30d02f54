#pragma once

#include "devices/DeviceStates.h"

#include <vector>

namespace signals {

/// Receives all results of the signal code, on the sensor's thread. The functions must not block.
class ISignalOutput {
public:
    virtual ~ISignalOutput() = default;

    virtual void ValuePackReceived(const std::vector<double>& pack) = 0; ///< player's values, oldest first; never empty
    virtual void AdditionalValueReceived(double value) = 0; ///< power of the muscle signal
    virtual void ArtifactChanged(bool isActive) = 0;
    virtual void QualityChanged(devices::ESignalState state) = 0;
    /// Reports the progress of the math provider's own calibration.
    virtual void CalibrationReceived(devices::CalibrationStatusData status) = 0;
};

} // namespace signals
