#pragma once

#include "device_sdk/Capabilities.h"
#include "device_sdk/ISensor.h"

namespace device_sdk {

/// A headband of the first generation.
class IVeltraSensor : public virtual ISensor, public IFourElectrodes, public ISettableGain {
public:
    SensorGain Gain() const override = 0;
};

} // namespace device_sdk
