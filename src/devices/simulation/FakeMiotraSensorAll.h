#pragma once

#include "device_sdk/IMiotraSensorBase.h"
#include "devices/simulation/FakeElectrodeSignals.h"
#include "devices/simulation/FakeMiotraDataSignal.h"
#include "devices/simulation/FakeSensorBase.h"

namespace devices::simulation {

/// Base class of simulated body sensors. Stores all settings without checking them.
class FakeMiotraSensorAll : public FakeSensorBase, public virtual device_sdk::IMiotraSensorBase {
public:
    ~FakeMiotraSensorAll() override { FakeMiotraSensorAll::StopAllSignals(); }

    device_sdk::SensorGain Gain() const override { return FakeSensorBase::Gain(); }
    void SetGain(device_sdk::SensorGain gain) override { sensor->gain = gain; }
    device_sdk::MiotraSignalDataRecived& EventMiotraSignalDataRecived() override { return signalDataRecived; }
    device_sdk::MiotraElectrodeStateChanged& EventMiotraElectrodeStateChanged() override {
        return electrodeStateChanged;
    }
    device_sdk::MiotraElectrodeState ElectrodeState() const override { return electrodeSignal->LastValue(); }
    device_sdk::SensorSamplingFrequency SamplingFrequencyEnvelope() const override { ThrowNotImplemented(); }
    std::vector<device_sdk::SensorFilter> SupportedFilters() const override { return GetSupportedMiotraFilters(); }
    std::vector<device_sdk::SensorFilter> HardwareFilters() const override;
    void SetHardwareFilters(const std::vector<device_sdk::SensorFilter>& filters) override;
    device_sdk::SensorExternalSwitchInput ExtSwInput() const override { return extSwInput; }
    void SetExtSwInput(device_sdk::SensorExternalSwitchInput input) override { extSwInput = input; }
    device_sdk::MiotraColorType ColorMiotra() const override { return settings.colorMiotra; }
    bool IsSupportedFilter(device_sdk::SensorFilter filter) const override;

    void SetElectrodeState(device_sdk::MiotraElectrodeState state) { electrodeSignal->Set(state); }
    void UpSignal() override { dataSignal->UpValue(); }
    void DownSignal() override { dataSignal->DownValue(); }

protected:
    FakeMiotraSensorAll(engine::Guid id, const device_sdk::SensorInfo& info, bool withAdcInput);

    static std::vector<device_sdk::SensorFilter> GetSupportedMiotraFilters();
    [[noreturn]] static void ThrowNotImplemented() { throw std::logic_error("not implemented"); }

    void SignSources() override;
    void OnCustomCommandExecuted(device_sdk::SensorCommand command) override;
    void StopAllSignals() override;
    virtual void ChangeAmpMode(device_sdk::SensorAmpMode) {}
    void UpdateSignalsFreq(device_sdk::SensorSamplingFrequency frequency);

    const MiotraSensorSettings settings;

private:
    using Data = std::vector<device_sdk::MiotraSignalData>;

    void OnData(const Data& data) { signalDataRecived(shared_from_this(), data); }
    void OnElectrodes(const device_sdk::MiotraElectrodeState& state) {
        electrodeStateChanged(shared_from_this(), state);
    }

    mutable std::mutex filtersMutex;
    std::vector<device_sdk::SensorFilter> hardwareFilters;
    std::atomic<device_sdk::SensorExternalSwitchInput> extSwInput;
    const std::shared_ptr<FakeMiotraDataSignal> dataSignal;
    const std::shared_ptr<FakeMiotraElectrodeStateSignal> electrodeSignal =
        std::make_shared<FakeMiotraElectrodeStateSignal>();
    device_sdk::MiotraSignalDataRecived signalDataRecived;
    device_sdk::MiotraElectrodeStateChanged electrodeStateChanged;
};

} // namespace devices::simulation
