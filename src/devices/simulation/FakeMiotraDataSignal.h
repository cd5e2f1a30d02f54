#pragma once

#include "devices/simulation/FakeRepeatSignal.h"
#include "devices/simulation/SignalSample.h"

namespace devices::simulation {

/// The samples of a simulated body sensor, eight per packet.
class FakeMiotraDataSignal : public FakeRepeatSignalBase<std::vector<device_sdk::MiotraSignalData>> {
public:
    static constexpr int SIGNAL_PACK_PUSH_COUNT = 8;
    static constexpr float SIGNAL_MULTIPLIER_CHANGE = 0.1f;

    explicit FakeMiotraDataSignal(float sampleFreq);
    ~FakeMiotraDataSignal() override { StopUpdate(); }

    void UpValue() override { signalMultiplier += SIGNAL_MULTIPLIER_CHANGE; }
    void DownValue() override { signalMultiplier -= SIGNAL_MULTIPLIER_CHANGE; }
    void InitSignalSample(int sampleFreq, float dataFreq);
    device_sdk::MiotraSignalData GetDataValue();

protected:
    void OnStart() override;
    void OnStop() override {}
    float ValidateChangedFreq(float updateFreq) override;
    void OnUpdateTick(int newValuesCount) override;

private:
    std::atomic<double> signalMultiplier = 1;
    RepeatingWaveformReader samples;
    std::atomic<uint32_t> curSignalPackNum = 0;
};

} // namespace devices::simulation
