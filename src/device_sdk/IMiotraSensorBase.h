#pragma once

#include "device_sdk/Capabilities.h"
#include "device_sdk/ISensor.h"

namespace device_sdk {

/// The interface of all body sensors.
class IMiotraSensorBase : public virtual ISensor, public ISettableGain {
public:
    SensorGain Gain() const override = 0;
    virtual MiotraSignalDataRecived& EventMiotraSignalDataRecived() = 0;
    virtual MiotraElectrodeStateChanged& EventMiotraElectrodeStateChanged() = 0;
    virtual MiotraElectrodeState ElectrodeState() const = 0;
    virtual SensorSamplingFrequency SamplingFrequencyEnvelope() const = 0;
    virtual std::vector<SensorFilter> SupportedFilters() const = 0;
    virtual std::vector<SensorFilter> HardwareFilters() const = 0;
    virtual void SetHardwareFilters(const std::vector<SensorFilter>& filters) = 0;
    virtual SensorExternalSwitchInput ExtSwInput() const = 0;
    virtual void SetExtSwInput(SensorExternalSwitchInput input) = 0;
    virtual MiotraColorType ColorMiotra() const = 0;
    virtual bool IsSupportedFilter(SensorFilter filter) const = 0; ///< also returns false if the library call fails
};

} // namespace device_sdk
