#pragma once

#include "device_sdk/Capabilities.h"
#include "device_sdk/ISensor.h"

namespace device_sdk {

class IHeadbandSensor : public virtual ISensor,
                        public IMEMS,
                        public IFRG,
                        public IGyroAccSens,
                        public IAmpMode,
                        public IPingOrnaly,
                        public IFrequencyResist {
public:
    virtual VeltraResistDataRecived& EventVeltraResistDataRecived() = 0;
    virtual VeltraSignalDataRecived& EventVeltraSignalDataRecived() = 0;
};

} // namespace device_sdk
