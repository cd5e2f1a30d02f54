#include "devices/simulation/FakeVeltraSorelDataSignal.h"

namespace devices::simulation {

FakeVeltraSorelDataSignal::FakeVeltraSorelDataSignal(float updateFreq) : FakeRepeatSignalBase(updateFreq) {
    InitEegSampleSignal(int(updateFreq), ECalibrationStagePreset::None);
    InitEmgSampleSignal(int(updateFreq), EMG_SIGNAL_VALUE_NORMAL);
}

static std::shared_ptr<SignalSample> GetEegSample(int samplingFreq, double freq, double multiplier) {
    return SignalSample::SineWave(samplingFreq, freq, multiplier * 50 / 1000000);
}

void FakeVeltraSorelDataSignal::InitEegSampleSignal(int freq, ECalibrationStagePreset signalPreset) {
    auto tone = [&](double hertz, double weight) { return GetEegSample(freq, hertz, weight); };
    if (signalPreset == ECalibrationStagePreset::Open)
        eeg.Replace(SignalSample::GetSum(tone(12, 0.05), 0.4,
                                         {tone(10.5, 0.02), tone(8, 0.02), tone(9.8, 0.01), tone(10.2, 0.01)}));
    else
        eeg.Replace(SignalSample::GetSum(tone(10, 1), 0.3, {tone(9.5, 0.6), tone(11, 0.6)}));
}

void FakeVeltraSorelDataSignal::InitEmgSampleSignal(int samplingFreq, double freq) {
    emg.Replace(SignalSample::SineWave(samplingFreq, freq, 0.001));
}

void FakeVeltraSorelDataSignal::SetSignalPreset(ECalibrationStagePreset type) {
    eegSignalPreset = type;
    InitEegSampleSignal(int(UpdateFreq()), type);
}

void FakeVeltraSorelDataSignal::SetEmgValueState(bool isNormal) {
    emgSignalValue = isNormal ? EMG_SIGNAL_VALUE_NORMAL : EMG_SIGNAL_VALUE_BAD;
    InitEmgSampleSignal(int(UpdateFreq()), emgSignalValue);
}

float FakeVeltraSorelDataSignal::ValidateChangedFreq(float updateFreq) {
    InitEegSampleSignal(int(updateFreq), eegSignalPreset);
    InitEmgSampleSignal(int(updateFreq), emgSignalValue);
    return updateFreq;
}

void FakeVeltraSorelDataSignal::OnStart() {
    eeg.Restart();
    SetSignal({device_sdk::VeltraSignalData()});
}

device_sdk::VeltraSignalData FakeVeltraSorelDataSignal::GetDataValue() {
    return {0, 0, eeg.NextValue(UpdateFreq()) * eegSignalMultiplier, emg.NextValue(UpdateFreq()) * emgSignalValue,
            0, 0};
}

void FakeVeltraSorelDataSignal::OnUpdateTick(int newValuesCount) {
    std::vector<device_sdk::VeltraSignalData> values;
    for (int i = 0; i < newValuesCount; ++i)
        values.push_back(GetDataValue());
    SetAndInvokeSignalChanged(values);
}

} // namespace devices::simulation
