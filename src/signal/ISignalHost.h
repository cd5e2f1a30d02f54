#pragma once

#include "records/EGameDeviceType.h"

/// From the packets of a sensor to the value that a person trains.
namespace signals {

/// The application around the signal code: what it is asked, and where the values go. From any thread; never waits.
class ISignalHost {
public:
    virtual ~ISignalHost() = default;

    virtual records::EGameDeviceType SelectedDeviceType() const = 0;
    virtual bool IsElectrodeNormal() const = 0;
    virtual bool ArtifactIsActive() const = 0;
    virtual bool EegIsCalibrated() const = 0; ///< for this person, by the individual calibration

    virtual void UpdateCurrentReceivedSignal(double value) = 0;
    virtual void UpdateAdditionalReceivedSignal(double value) = 0; ///< of the muscles, beside the trained one
    virtual void SetSignalArtifactIsActive(bool newValue) = 0;
};

} // namespace signals
