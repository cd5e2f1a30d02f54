#pragma once

#include "device_sdk/NativeRecords.h"
#include "device_sdk/Sensor.h"

namespace device_sdk {

/// Base class for the two body sensor models. `Interface` is IMiotraSensor or IMiotraNextSensor.
template <class Interface>
class MiotraSensorBase : public Sensor, public virtual Interface {
public:
    using Sensor::Sensor;

    /// Returns the colour of a discovered sensor without connecting to it.
    static MiotraColorType ReadColorInfo(const SensorInfo& info) {
        auto color = MiotraColorType::MiotraColorRed;
        SDKApiFactory::Inst().ReadColorInfo(info, color);
        return color;
    }

    MiotraSignalDataRecived& EventMiotraSignalDataRecived() override { return signalDataRecived; }
    MiotraElectrodeStateChanged& EventMiotraElectrodeStateChanged() override { return electrodeStateChanged; }

    SensorGain Gain() const override { return Sensor::Gain(); }
    void SetGain(SensorGain gain) override { Call(&ISDKApi::WriteGainSensor, gain); }
    MiotraElectrodeState ElectrodeState() const override { return Read(&ISDKApi::ReadElectrodeStateMiotra); }
    SensorSamplingFrequency SamplingFrequencyEnvelope() const override {
        return Read(&ISDKApi::ReadSamplingFrequencyEnvelopeSensor);
    }
    std::vector<SensorFilter> SupportedFilters() const override { return Read(&ISDKApi::GetSupportedFiltersSensor); }
    std::vector<SensorFilter> HardwareFilters() const override { return Read(&ISDKApi::ReadHardwareFiltersSensor); }
    void SetHardwareFilters(const std::vector<SensorFilter>& filters) override {
        Call(&ISDKApi::WriteHardwareFiltersSensor, filters);
    }
    SensorExternalSwitchInput ExtSwInput() const override { return Read(&ISDKApi::ReadExternalSwitchSensor); }
    void SetExtSwInput(SensorExternalSwitchInput input) override { Call(&ISDKApi::WriteExternalSwitchSensor, input); }
    MiotraColorType ColorMiotra() const override { return Read(&ISDKApi::ReadColorMiotra); }
    bool IsSupportedFilter(SensorFilter filter) const override {
        return SDKApiFactory::Inst().IsSupportedFilterSensor(Handle(), filter) == 1;
    }

protected:
    static void ElectrodeStateCallbackMiotra(SdkHandle, MiotraElectrodeState state, void* user) {
        WithSensor<MiotraSensorBase>(
            user, [&](MiotraSensorBase& self, auto sensor) { self.electrodeStateChanged(sensor, state); });
    }

    MiotraSignalDataRecived signalDataRecived;

private:
    MiotraElectrodeStateChanged electrodeStateChanged;
};

} // namespace device_sdk
