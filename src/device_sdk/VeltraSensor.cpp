#include "device_sdk/VeltraSensor.h"

#include "device_sdk/NativeRecords.h"

namespace device_sdk {

void VeltraSensor::Register() {
    Sensor::Register();
    targetId.Register(weak_from_this());
    Add(&ISDKApi::AddResistCallbackVeltra, ResistCallbackVeltra, resistRegistration, targetId);
    Add(&ISDKApi::AddSignalDataCallbackVeltra, SignalDataCallbackVeltra, signalRegistration, targetId);
}

void VeltraSensor::Unregister() {
    Remove(&ISDKApi::RemoveResistCallbackVeltra, resistRegistration);
    Remove(&ISDKApi::RemoveSignalDataCallbackVeltra, signalRegistration);
    targetId.Unregister();
    Sensor::Unregister();
}

void VeltraSensor::SetGain(SensorGain gain) {
    Call(&ISDKApi::WriteGainSensor, gain);
}

void VeltraSensor::ResistCallbackVeltra(SdkHandle, VeltraResistData data, void* user) {
    WithSensor<VeltraSensor>(user, [&](VeltraSensor& self, auto sensor) { self.resistDataRecived(sensor, data); });
}

void VeltraSensor::SignalDataCallbackVeltra(SdkHandle, const VeltraSignalData* data, int32_t count, void* user) {
    WithSensor<VeltraSensor>(
        user, [&](VeltraSensor& self, auto sensor) { self.signalDataRecived(sensor, CopyRecords(data, count)); });
}

} // namespace device_sdk
