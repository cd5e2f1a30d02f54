#pragma once

#include "device_sdk/Capabilities.h"
#include "device_sdk/NativeRecords.h"
#include "device_sdk/Sensor.h"

namespace device_sdk {

/// Implements amplifier modes, motion data and optical pulse measurement for VeltraBlackSensor, HeadbandSensor and
/// Veltra2Sensor. `Interface` is the interface of one of these classes, for example IHeadbandSensor.
template <class Base, class Interface>
class MotionHeadbandSensor : public Base, public virtual Interface {
public:
    using Base::Base;

    SensorAmpModeChanged& EventSensorAmpModeChanged() override { return ampModeChanged; }
    FPGDataRecived& EventFPGDataRecived() override { return fpgDataRecived; }
    MEMSDataRecived& EventMEMSDataRecived() override { return memsDataRecived; }

    SensorAmpMode AmpMode() const override { return this->Read(&ISDKApi::ReadAmpMode); }
    void PingOrnaly(uint8_t marker) override { this->Call(&ISDKApi::PingOrnaly, marker); }
    SensorSamplingFrequency SamplingFrequencyResist() const override {
        return this->Read(&ISDKApi::ReadSamplingFrequencyResistSensor);
    }
    SensorSamplingFrequency SamplingFrequencyMEMS() const override {
        return this->Read(&ISDKApi::ReadSamplingFrequencyMEMSSensor);
    }
    SensorSamplingFrequency SamplingFrequencyFPG() const override {
        return this->Read(&ISDKApi::ReadSamplingFrequencyFPGSensor);
    }
    IrAmplitude IrAmplitudeFPGSensor() const override { return this->Read(&ISDKApi::ReadIrAmplitudeFPGSensor); }
    void SetIrAmplitudeFPGSensor(IrAmplitude amplitude) override {
        this->Call(&ISDKApi::WriteIrAmplitudeFPGSensor, amplitude);
    }
    RedAmplitude RedAmplitudeFPGSensor() const override { return this->Read(&ISDKApi::ReadRedAmplitudeFPGSensor); }
    void SetRedAmplitudeFPGSensor(RedAmplitude amplitude) override {
        this->Call(&ISDKApi::WriteRedAmplitudeFPGSensor, amplitude);
    }
    SensorAccelerometerSensitivity AccSens() const override {
        return this->Read(&ISDKApi::ReadAccelerometerSensSensor);
    }
    void SetAccSens(SensorAccelerometerSensitivity sensitivity) override {
        this->Call(&ISDKApi::WriteAccelerometerSensSensor, sensitivity);
    }
    SensorGyroscopeSensitivity GyroSens() const override { return this->Read(&ISDKApi::ReadGyroscopeSensSensor); }
    void SetGyroSens(SensorGyroscopeSensitivity sensitivity) override {
        this->Call(&ISDKApi::WriteGyroscopeSensSensor, sensitivity);
    }

protected:
    void RegisterMotionCallbacks(const CallbackTargetId& targetId) {
        this->Add(&ISDKApi::AddAmpModeCallback, AmpModeCallbackSensor, ampModeRegistration, targetId);
        if (this->IsSupportedFeature(SensorFeature::FeatureFPG))
            this->Add(&ISDKApi::AddFPGDataCallback, FPGDataCallback, ppgRegistration, targetId);
        if (this->IsSupportedFeature(SensorFeature::FeatureMEMS))
            this->Add(&ISDKApi::AddMEMSDataCallback, MEMSDataCallback, memsRegistration, targetId);
    }

    void UnregisterMotionCallbacks() {
        this->Remove(&ISDKApi::RemoveAmpModeCallback, ampModeRegistration);
        this->Remove(&ISDKApi::RemoveFPGDataCallback, ppgRegistration);
        this->Remove(&ISDKApi::RemoveMEMSDataCallback, memsRegistration);
    }

private:
    static void AmpModeCallbackSensor(SdkHandle, SensorAmpMode mode, void* user) {
        Base::template WithSensor<MotionHeadbandSensor>(
            user, [&](MotionHeadbandSensor& self, auto sensor) { self.ampModeChanged(sensor, mode); });
    }
    static void FPGDataCallback(SdkHandle, const FPGData* data, int32_t count, void* user) {
        Base::template WithSensor<MotionHeadbandSensor>(user, [&](MotionHeadbandSensor& self, auto sensor) {
            self.fpgDataRecived(sensor, CopyRecords(data, count));
        });
    }
    static void MEMSDataCallback(SdkHandle, const MEMSData* data, intptr_t count, void* user) {
        Base::template WithSensor<MotionHeadbandSensor>(user, [&](MotionHeadbandSensor& self, auto sensor) {
            self.memsDataRecived(sensor, CopyRecords(data, count));
        });
    }

    SdkHandle ampModeRegistration = 0;
    SdkHandle ppgRegistration = 0; ///< of the optical pulse signal, which the library calls FPG
    SdkHandle memsRegistration = 0;
    SensorAmpModeChanged ampModeChanged;
    FPGDataRecived fpgDataRecived;
    MEMSDataRecived memsDataRecived;
};

} // namespace device_sdk
