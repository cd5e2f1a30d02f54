#pragma once

#include "device_sdk/IVeltra2Sensor.h"
#include "device_sdk/MotionHeadbandSensor.h"

namespace device_sdk {

class Veltra2Sensor : public MotionHeadbandSensor<Sensor, IVeltra2Sensor> {
public:
    using MotionHeadbandSensor::MotionHeadbandSensor;

    Veltra2SignalDataRecived& EventVeltra2SignalDataRecived() override { return signalDataRecived; }
    Veltra2ResistDataRecived& EventVeltra2ResistDataRecived() override { return resistDataRecived; }
    std::vector<EEGChannelInfo> SupportedChannelsVeltra2() const override;
    Veltra2AmplifierParam AmplifierParamVeltra2() const override;
    void SetAmplifierParamVeltra2(const Veltra2AmplifierParam& amplifier) override;

protected:
    void Register() override;
    void Unregister() override;

private:
    static void ResistCallbackVeltra2(SdkHandle, const synaptasdk2::ResistRefChannelsDataNative* data, int32_t count,
                                      void* user);
    static void SignalCallbackVeltra2(SdkHandle, const synaptasdk2::SignalChannelsDataNative* data, int32_t count,
                                      void* user);

    CallbackTargetId targetId;
    SdkHandle resistRegistration = 0;
    SdkHandle signalRegistration = 0;
    Veltra2SignalDataRecived signalDataRecived;
    Veltra2ResistDataRecived resistDataRecived;
};

} // namespace device_sdk
