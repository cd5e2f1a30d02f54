#pragma once

#include "device_sdk/IMiotraSensorBase.h"

namespace device_sdk {

/// The interface of the second-generation body sensor.
class IMiotraNextSensor : public virtual IMiotraSensorBase, public IAmpMode {
public:
    virtual MiotraNextChannelDataRecived& EventMiotraNextEnvelopeDataRecived() = 0;
    virtual std::vector<MiotraNextChCfg> ChannelCfg() const = 0;
    virtual void SetChannelCfg(const std::vector<MiotraNextChCfg>& setup) = 0;
};

} // namespace device_sdk
