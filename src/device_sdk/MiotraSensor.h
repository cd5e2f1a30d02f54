#pragma once

#include "device_sdk/IMiotraSensor.h"
#include "device_sdk/MiotraSensorBase.h"

namespace device_sdk {

class MiotraSensor : public MiotraSensorBase<IMiotraSensor> {
public:
    using MiotraSensorBase::MiotraSensorBase;

    MEMSDataRecived& EventMEMSDataRecived() override { return memsDataRecived; }
    QuaternionDataRecived& EventQuaternionDataRecived() override { return quaternionDataRecived; }
    MiotraRespirationDataRecived& EventMiotraRespirationDataRecived() override { return respirationDataRecived; }
    MiotraEnvelopeDataRecived& EventMiotraEnvelopeDataRecived() override { return envelopeDataRecived; }

    void SetSamplingFrequency(SensorSamplingFrequency frequency) override;
    void SetDataOffset(SensorDataOffset offset) override;
    void SetFirmwareMode(SensorFirmwareMode mode) override;
    SensorSamplingFrequency SamplingFrequencyResp() const override;
    SensorSamplingFrequency SamplingFrequencyMEMS() const override;
    SensorADCInput ADCInput() const override;
    void SetADCInput(SensorADCInput input) override;
    SensorAccelerometerSensitivity AccSens() const override;
    void SetAccSens(SensorAccelerometerSensitivity sensitivity) override;
    SensorGyroscopeSensitivity GyroSens() const override;
    void SetGyroSens(SensorGyroscopeSensitivity sensitivity) override;
    MiotraStimulatorMAState StimulatorMAStateMiotra() const override;
    MiotraStimulationParams StimulatorParamMiotra() const override;
    void SetStimulatorParamMiotra(const MiotraStimulationParams& params) override;
    MiotraMotionAssistantParams MotionAssistantParamMiotra() const override;
    void SetMotionAssistantParamMiotra(const MiotraMotionAssistantParams& params) override;
    MiotraMotionCounterParam MotionCounterParamMiotra() const override;
    void SetMotionCounterParamMiotra(const MiotraMotionCounterParam& param) override;
    uint32_t MotionCounterMiotra() const override;
    MiotraSignalType SignalTypeMiotra() const override;
    void SetSignalTypeMiotra(MiotraSignalType type) override;
    bool MEMSCalibrateStateMiotra() const override;

protected:
    void Register() override;
    void Unregister() override;

private:
    static void MEMSDataCallback(SdkHandle, const MEMSData* data, intptr_t count, void* user);
    static void QuaternionDataCallback(SdkHandle, const QuaternionData* data, intptr_t count, void* user);
    static void SignalCallbackMiotra(SdkHandle, const synaptasdk2::MiotraSignalDataNative* data, int32_t count,
                                     void* user);
    static void RespirationCallbackMiotra(SdkHandle, const synaptasdk2::MiotraRespirationDataNative* data,
                                          int32_t count, void* user);
    static void EnvelopeDataCallbackMiotra(SdkHandle, const MiotraEnvelopeData* data, int32_t count, void* user);

    CallbackTargetId targetId;
    SdkHandle memsRegistration = 0;
    SdkHandle quaternionRegistration = 0;
    SdkHandle signalRegistration = 0;
    SdkHandle respirationRegistration = 0;
    SdkHandle electrodeStateRegistration = 0;
    SdkHandle envelopeRegistration = 0;
    MEMSDataRecived memsDataRecived;
    QuaternionDataRecived quaternionDataRecived;
    MiotraRespirationDataRecived respirationDataRecived;
    MiotraEnvelopeDataRecived envelopeDataRecived;
};

} // namespace device_sdk
