#pragma once

#include "device_sdk/IVeltraBlackSensor.h"
#include "device_sdk/MotionHeadbandSensor.h"
#include "device_sdk/VeltraSensor.h"

namespace device_sdk {

class VeltraBlackSensor : public MotionHeadbandSensor<VeltraSensor, IVeltraBlackSensor> {
public:
    using MotionHeadbandSensor::MotionHeadbandSensor;

    std::vector<EEGChannelInfo> SupportedChannelsVeltra2() const;
    Veltra2AmplifierParam AmplifierParamVeltra2() const;
    void SetAmplifierParamVeltra2(const Veltra2AmplifierParam& amplifier);

protected:
    void Register() override;
    void Unregister() override;

private:
    CallbackTargetId targetId;
};

} // namespace device_sdk
