#pragma once

#include "device_sdk/IHeadbandSensor.h"
#include "device_sdk/MotionHeadbandSensor.h"

namespace device_sdk {

class HeadbandSensor : public MotionHeadbandSensor<Sensor, IHeadbandSensor> {
public:
    using MotionHeadbandSensor::MotionHeadbandSensor;

    VeltraResistDataRecived& EventVeltraResistDataRecived() override { return resistDataRecived; }
    VeltraSignalDataRecived& EventVeltraSignalDataRecived() override { return signalDataRecived; }

protected:
    void Register() override;
    void Unregister() override;

private:
    static void ResistCallbackHeadband(SdkHandle, HeadbandResistData data, void* user);
    static void SignalDataCallbackHeadband(SdkHandle, const HeadbandSignalData* data, int32_t count, void* user);

    CallbackTargetId targetId;
    SdkHandle resistRegistration = 0;
    SdkHandle signalRegistration = 0;
    VeltraResistDataRecived resistDataRecived;
    VeltraSignalDataRecived signalDataRecived;
};

} // namespace device_sdk
