#include "device_sdk/PhotoStimSensor.h"

namespace device_sdk {

void PhotoStimSensor::Register() {
    Sensor::Register();
    targetId.Register(weak_from_this());
    Add(&ISDKApi::AddPhotoStimModeCallback, PhotoStimModeCallbackSensor, modeRegistration, targetId);
    Add(&ISDKApi::AddPhotoStimSyncStateCallback, PhotoStimSyncStateCallbackSensor, syncStateRegistration, targetId);
}

void PhotoStimSensor::Unregister() {
    Remove(&ISDKApi::RemovePhotoStimModeCallback, modeRegistration);
    Remove(&ISDKApi::RemovePhotoStimSyncStateCallback, syncStateRegistration);
    targetId.Unregister();
    Sensor::Unregister();
}

void PhotoStimSensor::PhotoStimModeCallbackSensor(SdkHandle, SensorStimulMode mode, void* user) {
    WithSensor<PhotoStimSensor>(user, [&](PhotoStimSensor& self, auto sensor) { self.modeChanged(sensor, mode); });
}

void PhotoStimSensor::PhotoStimSyncStateCallbackSensor(SdkHandle, SensorStimulSyncState state, void* user) {
    WithSensor<PhotoStimSensor>(user,
                                [&](PhotoStimSensor& self, auto sensor) { self.syncStateChanged(sensor, state); });
}

SensorStimulMode PhotoStimSensor::PhotoStimMode() const {
    return Read(&ISDKApi::ReadPhotoStimMode);
}
SensorStimulSyncState PhotoStimSensor::PhotoStimSyncState() const {
    return Read(&ISDKApi::ReadPhotoStimSyncState);
}
std::vector<StimulPhase> PhotoStimSensor::PhotoStimPrograms() const {
    return Read(&ISDKApi::ReadPhotoStimPrograms);
}
void PhotoStimSensor::SetPhotoStimPrograms(const std::vector<StimulPhase>& programs) {
    Call(&ISDKApi::WritePhotoStimPrograms, programs);
}
double PhotoStimSensor::PhotoStimTimeDefer() const {
    return Read(&ISDKApi::ReadPhotoStimTimeDefer);
}
void PhotoStimSensor::SetPhotoStimTimeDefer(double time) {
    Call(&ISDKApi::WritePhotoStimTimeDefer, time);
}

} // namespace device_sdk
