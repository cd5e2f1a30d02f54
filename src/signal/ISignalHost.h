#pragma once

#include "records/EGameDeviceType.h"

/// Signal processing, from a sensor's packets to the value that the user trains.
namespace signals {

/// The functions of the application that the signal code needs. Called from any thread, so they must not block.
class ISignalHost {
public:
    virtual ~ISignalHost() = default;

    virtual records::EGameDeviceType SelectedDeviceType() const = 0;
    virtual bool IsElectrodeNormal() const = 0;
    virtual bool ArtifactIsActive() const = 0;
    virtual bool CalibrationIsHeld() const = 0; ///< paused while the user attends to something else
    virtual bool EegIsCalibrated() const = 0; ///< whether the user has an individual EEG calibration
};

} // namespace signals
