#pragma once

#include "records/EGameDeviceType.h"

/// From the packets of a sensor to the value that a person trains.
namespace signals {

/// What the signal code asks of the application around it. From any thread; never waits.
class ISignalHost {
public:
    virtual ~ISignalHost() = default;

    virtual records::EGameDeviceType SelectedDeviceType() const = 0;
    virtual bool IsElectrodeNormal() const = 0;
    virtual bool ArtifactIsActive() const = 0;
    virtual bool CalibrationIsHeld() const = 0; ///< the person attends to something else: nothing is measured
    virtual bool EegIsCalibrated() const = 0; ///< for this person, by the individual calibration
};

} // namespace signals
