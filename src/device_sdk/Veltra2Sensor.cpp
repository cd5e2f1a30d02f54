#include "device_sdk/Veltra2Sensor.h"

#include "device_sdk/Veltra2Amplifier.h"

namespace device_sdk {

void Veltra2Sensor::Register() {
    Sensor::Register();
    targetId.Register(weak_from_this());
    if (IsSupportedFeature(SensorFeature::FeatureResist))
        Add(&ISDKApi::AddResistCallbackVeltra2, ResistCallbackVeltra2, resistRegistration, targetId);
    if (IsSupportedFeature(SensorFeature::FeatureSignal))
        Add(&ISDKApi::AddSignalCallbackVeltra2, SignalCallbackVeltra2, signalRegistration, targetId);
    RegisterMotionCallbacks(targetId);
}

void Veltra2Sensor::Unregister() {
    Remove(&ISDKApi::RemoveResistCallbackVeltra2, resistRegistration);
    Remove(&ISDKApi::RemoveSignalCallbackVeltra2, signalRegistration);
    UnregisterMotionCallbacks();
    targetId.Unregister();
    Sensor::Unregister();
}

std::vector<EEGChannelInfo> Veltra2Sensor::SupportedChannelsVeltra2() const {
    return Read(&ISDKApi::ReadSupportedChannelsVeltra2);
}

Veltra2AmplifierParam Veltra2Sensor::AmplifierParamVeltra2() const {
    return FromLibrary(Read(&ISDKApi::ReadAmplifierParamVeltra2));
}

void Veltra2Sensor::SetAmplifierParamVeltra2(const Veltra2AmplifierParam& amplifier) {
    Call(&ISDKApi::WriteAmplifierParamVeltra2, ToLibrary(amplifier));
}

void Veltra2Sensor::ResistCallbackVeltra2(SdkHandle, const synaptasdk2::ResistRefChannelsDataNative* data,
                                          int32_t count, void* user) {
    WithSensor<Veltra2Sensor>(
        user, [&](Veltra2Sensor& self, auto sensor) { self.resistDataRecived(sensor, ConvertRecords(data, count)); });
}

void Veltra2Sensor::SignalCallbackVeltra2(SdkHandle, const synaptasdk2::SignalChannelsDataNative* data, int32_t count,
                                          void* user) {
    WithSensor<Veltra2Sensor>(
        user, [&](Veltra2Sensor& self, auto sensor) { self.signalDataRecived(sensor, ConvertRecords(data, count)); });
}

} // namespace device_sdk
