#pragma once

#include "device_sdk/IVeltraSensor.h"

namespace device_sdk {

/// The black headband.
class IVeltraBlackSensor : public virtual IVeltraSensor,
                           public IMEMS,
                           public IFRG,
                           public IGyroAccSens,
                           public IAmpMode,
                           public IPingOrnaly,
                           public IFrequencyResist {};

} // namespace device_sdk
