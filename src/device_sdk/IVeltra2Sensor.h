#pragma once

#include "device_sdk/Capabilities.h"
#include "device_sdk/ISensor.h"

namespace device_sdk {

/// The interface of second-generation headbands.
class IVeltra2Sensor : public virtual ISensor,
                       public IMEMS,
                       public IFRG,
                       public IAmpMode,
                       public IGyroAccSens,
                       public IPingOrnaly,
                       public IFrequencyResist {
public:
    virtual Veltra2SignalDataRecived& EventVeltra2SignalDataRecived() = 0;
    virtual Veltra2ResistDataRecived& EventVeltra2ResistDataRecived() = 0;
    virtual std::vector<EEGChannelInfo> SupportedChannelsVeltra2() const = 0;
    virtual Veltra2AmplifierParam AmplifierParamVeltra2() const = 0;
    virtual void SetAmplifierParamVeltra2(const Veltra2AmplifierParam& amplifier) = 0;
};

} // namespace device_sdk
