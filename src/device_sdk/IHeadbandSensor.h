#pragma once

#include "device_sdk/Capabilities.h"
#include "device_sdk/ISensor.h"

namespace device_sdk {

class IHeadbandSensor : public virtual ISensor,
                        public IFourElectrodes,
                        public IMEMS,
                        public IFRG,
                        public IGyroAccSens,
                        public IAmpMode,
                        public IPingOrnaly,
                        public IFrequencyResist {};

} // namespace device_sdk
