#pragma once

#include "devices/DeviceStates.h"

#include <vector>

namespace signals {

/// The one way out of the signal code: all that it makes of a sensor's packets. On the sensor's thread; never waits.
class ISignalOutput {
public:
    virtual ~ISignalOutput() = default;

    virtual void ValuePackReceived(const std::vector<double>& pack) = 0; ///< the trained one, oldest first; never none
    virtual void AdditionalValueReceived(double value) = 0; ///< of the muscles, beside it
    virtual void ArtifactChanged(bool isActive) = 0;
    virtual void QualityChanged(devices::ESignalState state) = 0;
    virtual void CalibrationReceived(devices::CalibrationStatusData status) = 0; ///< of the mathematics themselves
};

} // namespace signals
