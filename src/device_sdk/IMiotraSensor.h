#pragma once

#include "device_sdk/IMiotraSensorBase.h"

namespace device_sdk {

/// The interface of the first-generation body sensor.
class IMiotraSensor : public virtual IMiotraSensorBase, public IMEMS, public IGyroAccSens {
public:
    virtual QuaternionDataRecived& EventQuaternionDataRecived() = 0;
    virtual MiotraRespirationDataRecived& EventMiotraRespirationDataRecived() = 0;
    virtual MiotraEnvelopeDataRecived& EventMiotraEnvelopeDataRecived() = 0;
    virtual void SetSamplingFrequency(SensorSamplingFrequency frequency) = 0;
    virtual void SetDataOffset(SensorDataOffset offset) = 0;
    virtual void SetFirmwareMode(SensorFirmwareMode mode) = 0;
    virtual SensorSamplingFrequency SamplingFrequencyResp() const = 0;
    virtual SensorADCInput ADCInput() const = 0;
    virtual void SetADCInput(SensorADCInput input) = 0;
    virtual MiotraStimulatorMAState StimulatorMAStateMiotra() const = 0;
    virtual MiotraStimulationParams StimulatorParamMiotra() const = 0;
    virtual void SetStimulatorParamMiotra(const MiotraStimulationParams& params) = 0;
    virtual MiotraMotionAssistantParams MotionAssistantParamMiotra() const = 0;
    virtual void SetMotionAssistantParamMiotra(const MiotraMotionAssistantParams& params) = 0;
    virtual MiotraMotionCounterParam MotionCounterParamMiotra() const = 0;
    virtual void SetMotionCounterParamMiotra(const MiotraMotionCounterParam& param) = 0;
    virtual uint32_t MotionCounterMiotra() const = 0;
    virtual MiotraSignalType SignalTypeMiotra() const = 0;
    virtual void SetSignalTypeMiotra(MiotraSignalType type) = 0;
    virtual bool MEMSCalibrateStateMiotra() const = 0;
};

} // namespace device_sdk
