#include "device_sdk/HeadbandSensor.h"

namespace device_sdk {

void HeadbandSensor::Register() {
    Sensor::Register();
    targetId.Register(weak_from_this());
    if (IsSupportedFeature(SensorFeature::FeatureResist))
        Add(&ISDKApi::AddResistCallbackHeadband, ResistCallbackHeadband, resistRegistration, targetId);
    if (IsSupportedFeature(SensorFeature::FeatureSignal))
        Add(&ISDKApi::AddSignalDataCallbackHeadband, SignalDataCallbackHeadband, signalRegistration, targetId);
    RegisterMotionCallbacks(targetId);
}

void HeadbandSensor::Unregister() {
    Remove(&ISDKApi::RemoveResistCallbackHeadband, resistRegistration);
    Remove(&ISDKApi::RemoveSignalDataCallbackHeadband, signalRegistration);
    UnregisterMotionCallbacks();
    targetId.Unregister();
    Sensor::Unregister();
}

void HeadbandSensor::ResistCallbackHeadband(SdkHandle, HeadbandResistData data, void* user) {
    WithSensor<HeadbandSensor>(user, [&](HeadbandSensor& self, auto sensor) {
        self.resistDataRecived(sensor, {data.O1, data.O2, data.T3, data.T4});
    });
}

void HeadbandSensor::SignalDataCallbackHeadband(SdkHandle, const HeadbandSignalData* data, int32_t count, void* user) {
    WithSensor<HeadbandSensor>(
        user, [&](HeadbandSensor& self, auto sensor) { self.signalDataRecived(sensor, CopyRecords(data, count)); });
}

} // namespace device_sdk
