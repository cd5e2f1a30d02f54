#include "device_sdk/HeadbandSensor.h"

namespace device_sdk {

void HeadbandSensor::Register() {
    Sensor::Register();
    token.Open(weak_from_this());
    if (IsSupportedFeature(SensorFeature::FeatureResist))
        Add(&ISDKApi::AddResistCallbackHeadband, ResistCallbackHeadband, resistRegistration, token);
    if (IsSupportedFeature(SensorFeature::FeatureSignal))
        Add(&ISDKApi::AddSignalDataCallbackHeadband, SignalDataCallbackHeadband, signalRegistration, token);
    RegisterMotionCallbacks(token);
}

void HeadbandSensor::Unregister() {
    Remove(&ISDKApi::RemoveResistCallbackHeadband, resistRegistration);
    Remove(&ISDKApi::RemoveSignalDataCallbackHeadband, signalRegistration);
    UnregisterMotionCallbacks();
    token.Close();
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
