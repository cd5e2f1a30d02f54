#pragma once

#include "device_sdk/IVeltraSensor.h"

namespace device_sdk {

/// The interface of the black headband, a first-generation model that also has a motion sensor and an optical pulse
/// sensor.
class IVeltraBlackSensor : public virtual IVeltraSensor,
                           public IMEMS,
                           public IFRG,
                           public IGyroAccSens,
                           public IAmpMode,
                           public IPingOrnaly,
                           public IFrequencyResist {};

} // namespace device_sdk
