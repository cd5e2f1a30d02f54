#pragma once

#include "records/EGameDeviceType.h"

/// Signal processing: computes values from a sensor's signal, for example the user's attention or muscle activity.
namespace signals {

/// Application functions that the signal code needs. They can be called on any thread, and must not block.
class ISignalHost {
public:
    virtual ~ISignalHost() = default;

    virtual records::EGameDeviceType SelectedDeviceType() const = 0;
    virtual bool IsElectrodeNormal() const = 0;
    virtual bool ArtifactIsActive() const = 0;
    virtual bool EegIsCalibrated() const = 0; ///< true if the user has an individual EEG calibration
};

} // namespace signals
