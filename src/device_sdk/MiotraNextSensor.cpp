#include "device_sdk/MiotraNextSensor.h"

namespace device_sdk {

void MiotraNextSensor::Register() {
    Sensor::Register();
    targetId.Register(weak_from_this());
    Add(&ISDKApi::AddAmpModeCallback, AmpModeCallbackSensor, ampModeRegistration, targetId);
    Add(&ISDKApi::AddElectrodeStateCallbackMiotraNext, ElectrodeStateCallbackMiotra, electrodeStateRegistration,
        targetId);
    Add(&ISDKApi::AddSignalCallbackMiotraNext, SignalCallbackMiotraNext, signalRegistration, targetId);
    if (IsSupportedFeature(SensorFeature::FeatureEnvelope))
        Add(&ISDKApi::AddEnvelopeCallbackMiotraNext, EnvelopeCallbackMiotraNext, envelopeRegistration, targetId);
}

void MiotraNextSensor::Unregister() {
    Remove(&ISDKApi::RemoveAmpModeCallback, ampModeRegistration);
    Remove(&ISDKApi::RemoveSignalCallbackMiotraNext, signalRegistration);
    Remove(&ISDKApi::RemoveElectrodeStateCallbackMiotraNext, electrodeStateRegistration);
    Remove(&ISDKApi::RemoveEnvelopeCallbackMiotraNext, envelopeRegistration);
    targetId.Unregister();
    Sensor::Unregister();
}

void MiotraNextSensor::AmpModeCallbackSensor(SdkHandle, SensorAmpMode mode, void* user) {
    WithSensor<MiotraNextSensor>(user, [&](MiotraNextSensor& self, auto sensor) { self.ampModeChanged(sensor, mode); });
}

void MiotraNextSensor::SignalCallbackMiotraNext(SdkHandle, const synaptasdk2::MiotraNextChannelDataNative* data,
                                                int32_t count, void* user) {
    WithSensor<MiotraNextSensor>(user, [&](MiotraNextSensor& self, auto sensor) {
        std::vector<MiotraSignalData> records;
        for (auto& record : ConvertRecords(data, count))
            records.push_back({record.PackNum, std::move(record.Samples)});
        self.signalDataRecived(sensor, records);
    });
}

void MiotraNextSensor::EnvelopeCallbackMiotraNext(SdkHandle, const synaptasdk2::MiotraNextChannelDataNative* data,
                                                  int32_t count, void* user) {
    WithSensor<MiotraNextSensor>(user, [&](MiotraNextSensor& self, auto sensor) {
        self.envelopeDataRecived(sensor, ConvertRecords(data, count));
    });
}

SensorAmpMode MiotraNextSensor::AmpMode() const {
    return Read(&ISDKApi::ReadAmpMode);
}
std::vector<MiotraNextChCfg> MiotraNextSensor::ChannelCfg() const {
    return Read(&ISDKApi::ReadChannelCfgMiotraNext);
}
void MiotraNextSensor::SetChannelCfg(const std::vector<MiotraNextChCfg>& setup) {
    Call(&ISDKApi::WriteChannelCfgMiotraNext, setup);
}

} // namespace device_sdk
