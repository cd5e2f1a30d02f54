#pragma once

#include "device_sdk/IMiotraNextSensor.h"
#include "device_sdk/MiotraSensorBase.h"

namespace device_sdk {

class MiotraNextSensor : public MiotraSensorBase<IMiotraNextSensor> {
public:
    using MiotraSensorBase::MiotraSensorBase;

    SensorAmpModeChanged& EventSensorAmpModeChanged() override { return ampModeChanged; }
    MiotraNextChannelDataRecived& EventMiotraNextEnvelopeDataRecived() override { return envelopeDataRecived; }
    SensorAmpMode AmpMode() const override;
    std::vector<MiotraNextChCfg> ChannelCfg() const override;
    void SetChannelCfg(const std::vector<MiotraNextChCfg>& setup) override;

protected:
    void Register() override;
    void Unregister() override;

private:
    static void AmpModeCallbackSensor(SdkHandle, SensorAmpMode mode, void* user);
    static void SignalCallbackMiotraNext(SdkHandle, const synaptasdk2::MiotraNextChannelDataNative* data, int32_t count,
                                         void* user);
    static void EnvelopeCallbackMiotraNext(SdkHandle, const synaptasdk2::MiotraNextChannelDataNative* data,
                                           int32_t count, void* user);

    CallbackTargetId targetId;
    SdkHandle ampModeRegistration = 0;
    SdkHandle electrodeStateRegistration = 0;
    SdkHandle signalRegistration = 0;
    SdkHandle envelopeRegistration = 0;
    SensorAmpModeChanged ampModeChanged;
    MiotraNextChannelDataRecived envelopeDataRecived;
};

} // namespace device_sdk
