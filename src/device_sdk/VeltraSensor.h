#pragma once

#include "device_sdk/IVeltraSensor.h"
#include "device_sdk/Sensor.h"

namespace device_sdk {

class VeltraSensor : public Sensor, public virtual IVeltraSensor {
public:
    using Sensor::Sensor;

    VeltraResistDataRecived& EventVeltraResistDataRecived() override { return resistDataRecived; }
    VeltraSignalDataRecived& EventVeltraSignalDataRecived() override { return signalDataRecived; }
    SensorGain Gain() const override { return Sensor::Gain(); }
    void SetGain(SensorGain gain) override;

protected:
    void Register() override;
    void Unregister() override;

private:
    static void ResistCallbackVeltra(SdkHandle, VeltraResistData data, void* user);
    static void SignalDataCallbackVeltra(SdkHandle, const VeltraSignalData* data, int32_t count, void* user);

    CallbackTargetId targetId;
    SdkHandle resistRegistration = 0;
    SdkHandle signalRegistration = 0;
    VeltraResistDataRecived resistDataRecived;
    VeltraSignalDataRecived signalDataRecived;
};

} // namespace device_sdk
