#include "device_sdk/VeltraBlackSensor.h"

#include "device_sdk/Veltra2Amplifier.h"

namespace device_sdk {

void VeltraBlackSensor::Register() {
    VeltraSensor::Register();
    targetId.Register(weak_from_this());
    RegisterMotionCallbacks(targetId);
}

void VeltraBlackSensor::Unregister() {
    UnregisterMotionCallbacks();
    targetId.Unregister();
    VeltraSensor::Unregister();
}

std::vector<EEGChannelInfo> VeltraBlackSensor::SupportedChannelsVeltra2() const {
    return Read(&ISDKApi::ReadSupportedChannelsVeltra2);
}

Veltra2AmplifierParam VeltraBlackSensor::AmplifierParamVeltra2() const {
    return FromLibrary(Read(&ISDKApi::ReadAmplifierParamVeltra2));
}

void VeltraBlackSensor::SetAmplifierParamVeltra2(const Veltra2AmplifierParam& amplifier) {
    Call(&ISDKApi::WriteAmplifierParamVeltra2, ToLibrary(amplifier));
}

} // namespace device_sdk
