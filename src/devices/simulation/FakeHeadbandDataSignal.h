#pragma once

#include "devices/simulation/FakeRepeatSignal.h"
#include "devices/simulation/SignalSample.h"

namespace devices::simulation {

/// The EEG signal of simulated headbands: a 10 Hz sine, with double amplitude on two of the four channels.
template <class TData>
class FakeHeadbandDataSignal : public FakeRepeatSignalBase<std::vector<TData>> {
public:
    static constexpr double SIGNAL_MULTIPLIER_CHANGE = 0.05f;

    explicit FakeHeadbandDataSignal(float updateFreq) : FakeRepeatSignalBase<std::vector<TData>>(updateFreq) {
        InitSampleSignal(int(updateFreq), 10, 1);
    }
    ~FakeHeadbandDataSignal() override { this->StopUpdate(); }

    void UpValue() override { signalMultiplier += SIGNAL_MULTIPLIER_CHANGE; }
    void DownValue() override { signalMultiplier -= SIGNAL_MULTIPLIER_CHANGE; }

    void InitSampleSignal(int samplingFreq, double freq, double multiplier) {
        samples.Replace(SignalSample::SineWave(samplingFreq, freq, multiplier * 50 / 1000000));
    }
    TData GetDataValue() { return MakeSample(samples.NextValue(this->UpdateFreq()) * signalMultiplier); }

protected:
    void OnStart() override {
        samples.Restart();
        this->SetSignal({MakeSample(0)});
    }
    void OnStop() override {}
    float ValidateChangedFreq(float updateFreq) override {
        InitSampleSignal(int(updateFreq), 10, 1);
        return updateFreq;
    }
    void OnUpdateTick(int newValuesCount) override {
        std::vector<TData> values;
        for (int i = 0; i < newValuesCount; ++i)
            values.push_back(GetDataValue());
        this->SetAndInvokeSignalChanged(values);
    }

private:
    static device_sdk::VeltraSignalData Make(double volts, const device_sdk::VeltraSignalData*) {
        return {0, 0, volts, volts, 2 * volts, 2 * volts};
    }
    static device_sdk::SignalChannelsData Make(double volts, const device_sdk::SignalChannelsData*) {
        return {0, 0, {volts, 2 * volts, volts, 2 * volts}};
    }
    static TData MakeSample(double volts) { return Make(volts, static_cast<const TData*>(nullptr)); }

    std::atomic<double> signalMultiplier = 1;
    RepeatingWaveformReader samples;
};

using FakeVeltraDataSignal = FakeHeadbandDataSignal<device_sdk::VeltraSignalData>;
using FakeVeltra2DataSignal = FakeHeadbandDataSignal<device_sdk::SignalChannelsData>;

} // namespace devices::simulation
