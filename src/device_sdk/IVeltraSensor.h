#pragma once

#include "device_sdk/Capabilities.h"
#include "device_sdk/ISensor.h"

namespace device_sdk {

/// The interface of first-generation headbands.
class IVeltraSensor : public virtual ISensor, public IFourElectrodes, public ISettableGain {
public:
    SensorGain Gain() const override = 0;
};

} // namespace device_sdk
