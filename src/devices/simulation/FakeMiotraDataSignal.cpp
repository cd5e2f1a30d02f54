#include "devices/simulation/FakeMiotraDataSignal.h"

namespace devices::simulation {

static constexpr float packetsPerSample = 1.0f / FakeMiotraDataSignal::SIGNAL_PACK_PUSH_COUNT;

FakeMiotraDataSignal::FakeMiotraDataSignal(float sampleFreq) : FakeRepeatSignalBase(sampleFreq * packetsPerSample) {
    InitSignalSample(int(sampleFreq), 10);
}

void FakeMiotraDataSignal::InitSignalSample(int sampleFreq, float dataFreq) {
    samples.Replace(SignalSample::SineWave(sampleFreq, dataFreq, 50.0 / 1000000));
}

float FakeMiotraDataSignal::ValidateChangedFreq(float updateFreq) {
    InitSignalSample(int(updateFreq), 10);
    return updateFreq * packetsPerSample;
}

void FakeMiotraDataSignal::OnStart() {
    samples.Restart();
    curSignalPackNum = 0;
    SetSignal({{0, {0.0}}});
}

device_sdk::MiotraSignalData FakeMiotraDataSignal::GetDataValue() {
    auto values = samples.NextValues(SIGNAL_PACK_PUSH_COUNT);
    for (double& value : values)
        value *= signalMultiplier;
    return {curSignalPackNum++, values};
}

void FakeMiotraDataSignal::OnUpdateTick(int newValuesCount) {
    std::vector<device_sdk::MiotraSignalData> packets;
    for (int i = 0; i < newValuesCount; ++i)
        packets.push_back(GetDataValue());
    SetAndInvokeSignalChanged(packets);
}

} // namespace devices::simulation
