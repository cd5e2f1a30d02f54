#include "device_sdk/MiotraSensor.h"

namespace device_sdk {

void MiotraSensor::Register() {
    Sensor::Register();
    targetId.Register(weak_from_this());
    if (IsSupportedFeature(SensorFeature::FeatureMEMS)) {
        Add(&ISDKApi::AddMEMSDataCallback, MEMSDataCallback, memsRegistration, targetId);
        Add(&ISDKApi::AddQuaternionDataCallback, QuaternionDataCallback, quaternionRegistration, targetId);
    }
    Add(&ISDKApi::AddSignalCallbackMiotra, SignalCallbackMiotra, signalRegistration, targetId);
    if (IsSupportedFeature(SensorFeature::FeatureRespiration))
        Add(&ISDKApi::AddRespirationCallbackMiotra, RespirationCallbackMiotra, respirationRegistration, targetId);
    Add(&ISDKApi::AddElectrodeStateCallbackMiotra, ElectrodeStateCallbackMiotra, electrodeStateRegistration, targetId);
    if (IsSupportedFeature(SensorFeature::FeatureEnvelope))
        Add(&ISDKApi::AddEnvelopeDataCallbackMiotra, EnvelopeDataCallbackMiotra, envelopeRegistration, targetId);
}

void MiotraSensor::Unregister() {
    Remove(&ISDKApi::RemoveMEMSDataCallback, memsRegistration);
    Remove(&ISDKApi::RemoveQuaternionDataCallback, quaternionRegistration);
    Remove(&ISDKApi::RemoveSignalCallbackMiotra, signalRegistration);
    Remove(&ISDKApi::RemoveRespirationCallbackMiotra, respirationRegistration);
    Remove(&ISDKApi::RemoveElectrodeStateCallbackMiotra, electrodeStateRegistration);
    Remove(&ISDKApi::RemoveEnvelopeDataCallbackMiotra, envelopeRegistration);
    targetId.Unregister();
    Sensor::Unregister();
}

void MiotraSensor::MEMSDataCallback(SdkHandle, const MEMSData* data, intptr_t count, void* user) {
    WithSensor<MiotraSensor>(
        user, [&](MiotraSensor& self, auto sensor) { self.memsDataRecived(sensor, CopyRecords(data, count)); });
}

void MiotraSensor::QuaternionDataCallback(SdkHandle, const QuaternionData* data, intptr_t count, void* user) {
    WithSensor<MiotraSensor>(
        user, [&](MiotraSensor& self, auto sensor) { self.quaternionDataRecived(sensor, CopyRecords(data, count)); });
}

void MiotraSensor::SignalCallbackMiotra(SdkHandle, const synaptasdk2::MiotraSignalDataNative* data, int32_t count,
                                        void* user) {
    WithSensor<MiotraSensor>(
        user, [&](MiotraSensor& self, auto sensor) { self.signalDataRecived(sensor, ConvertRecords(data, count)); });
}

void MiotraSensor::RespirationCallbackMiotra(SdkHandle, const synaptasdk2::MiotraRespirationDataNative* data,
                                             int32_t count, void* user) {
    WithSensor<MiotraSensor>(user, [&](MiotraSensor& self, auto sensor) {
        std::vector<MiotraRespirationData> records;
        for (auto& record : ConvertRecords(data, count))
            records.push_back({record.PackNum, std::move(record.Samples)});
        self.respirationDataRecived(sensor, records);
    });
}

void MiotraSensor::EnvelopeDataCallbackMiotra(SdkHandle, const MiotraEnvelopeData* data, int32_t count, void* user) {
    WithSensor<MiotraSensor>(
        user, [&](MiotraSensor& self, auto sensor) { self.envelopeDataRecived(sensor, CopyRecords(data, count)); });
}

void MiotraSensor::SetSamplingFrequency(SensorSamplingFrequency frequency) {
    Call(&ISDKApi::WriteSamplingFrequencySensor, frequency);
}
void MiotraSensor::SetDataOffset(SensorDataOffset offset) {
    Call(&ISDKApi::WriteDataOffsetSensor, offset);
}
void MiotraSensor::SetFirmwareMode(SensorFirmwareMode mode) {
    Call(&ISDKApi::WriteFirmwareModeSensor, mode);
}
SensorSamplingFrequency MiotraSensor::SamplingFrequencyResp() const {
    return Read(&ISDKApi::ReadSamplingFrequencyRespSensor);
}
SensorSamplingFrequency MiotraSensor::SamplingFrequencyMEMS() const {
    return Read(&ISDKApi::ReadSamplingFrequencyMEMSSensor);
}
SensorADCInput MiotraSensor::ADCInput() const {
    return Read(&ISDKApi::ReadADCInputSensor);
}
void MiotraSensor::SetADCInput(SensorADCInput input) {
    Call(&ISDKApi::WriteADCInputSensor, input);
}
SensorAccelerometerSensitivity MiotraSensor::AccSens() const {
    return Read(&ISDKApi::ReadAccelerometerSensSensor);
}
void MiotraSensor::SetAccSens(SensorAccelerometerSensitivity sensitivity) {
    Call(&ISDKApi::WriteAccelerometerSensSensor, sensitivity);
}
SensorGyroscopeSensitivity MiotraSensor::GyroSens() const {
    return Read(&ISDKApi::ReadGyroscopeSensSensor);
}
void MiotraSensor::SetGyroSens(SensorGyroscopeSensitivity sensitivity) {
    Call(&ISDKApi::WriteGyroscopeSensSensor, sensitivity);
}
MiotraStimulatorMAState MiotraSensor::StimulatorMAStateMiotra() const {
    return Read(&ISDKApi::ReadStimulatorAndMAStateMiotra);
}
MiotraStimulationParams MiotraSensor::StimulatorParamMiotra() const {
    return Read(&ISDKApi::ReadStimulatorParamMiotra);
}
void MiotraSensor::SetStimulatorParamMiotra(const MiotraStimulationParams& params) {
    Call(&ISDKApi::WriteStimulatorParamMiotra, params);
}
MiotraMotionAssistantParams MiotraSensor::MotionAssistantParamMiotra() const {
    return Read(&ISDKApi::ReadMotionAssistantParamMiotra);
}
void MiotraSensor::SetMotionAssistantParamMiotra(const MiotraMotionAssistantParams& params) {
    Call(&ISDKApi::WriteMotionAssistantParamMiotra, params);
}
MiotraMotionCounterParam MiotraSensor::MotionCounterParamMiotra() const {
    return Read(&ISDKApi::ReadMotionCounterParamMiotra);
}
void MiotraSensor::SetMotionCounterParamMiotra(const MiotraMotionCounterParam& param) {
    Call(&ISDKApi::WriteMotionCounterParamMiotra, param);
}
uint32_t MiotraSensor::MotionCounterMiotra() const {
    return Read(&ISDKApi::ReadMotionCounterMiotra);
}
MiotraSignalType MiotraSensor::SignalTypeMiotra() const {
    return Read(&ISDKApi::GetSignalSettingsMiotra);
}
void MiotraSensor::SetSignalTypeMiotra(MiotraSignalType type) {
    Call(&ISDKApi::SetSignalSettingsMiotra, type);
}
bool MiotraSensor::MEMSCalibrateStateMiotra() const {
    return Read(&ISDKApi::ReadMEMSCalibrateStateMiotra);
}

} // namespace device_sdk
