#pragma once

#include "devices/DeviceStates.h"

namespace devices {

/// Lets developers simulate signal processing results.
class IDeviceSignalMathSimulationControl {
public:
    virtual ~IDeviceSignalMathSimulationControl() = default;

    virtual void ChangeMathValue(int delta) = 0;
    virtual void SetMathValue(int value) = 0;
    virtual void SetMathSignalQuality(ESignalState value) = 0;
    virtual void SetMathSignalArtifact(bool value) = 0;
    virtual void SetMathSpectrumValue(double value) = 0;
};

} // namespace devices
