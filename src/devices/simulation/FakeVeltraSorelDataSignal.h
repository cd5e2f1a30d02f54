#pragma once

#include "devices/simulation/FakeRepeatSignal.h"
#include "devices/simulation/SignalSample.h"

#include <boost/describe.hpp>

namespace devices::simulation {

/// Selects the simulated EEG of a Sorel headband. Open simulates open eyes; Close and None simulate closed eyes.
enum class ECalibrationStagePreset { None = 0, Close = 1, Open = 2 };
BOOST_DESCRIBE_ENUM(ECalibrationStagePreset, None, Close, Open)

/// Simulates the EEG at electrode O1 and the EMG at electrode O2.
class FakeVeltraSorelDataSignal : public FakeRepeatSignalBase<std::vector<device_sdk::VeltraSignalData>> {
public:
    static constexpr double EEG_SIGNAL_MULTIPLIER_CHANGE = 0.05f;
    static constexpr double EMG_SIGNAL_VALUE_NORMAL = 1;
    static constexpr double EMG_SIGNAL_VALUE_BAD = 20;

    explicit FakeVeltraSorelDataSignal(float updateFreq);
    ~FakeVeltraSorelDataSignal() override { StopUpdate(); }

    void SetSignalPreset(ECalibrationStagePreset type);
    void SetEmgValueState(bool isNormal);
    void UpValue() override { eegSignalMultiplier += EEG_SIGNAL_MULTIPLIER_CHANGE; }
    void DownValue() override { eegSignalMultiplier -= EEG_SIGNAL_MULTIPLIER_CHANGE; }

    void InitEegSampleSignal(int freq, ECalibrationStagePreset signalPreset);
    void InitEmgSampleSignal(int samplingFreq, double freq);
    device_sdk::VeltraSignalData GetDataValue();

protected:
    void OnStart() override;
    void OnStop() override {}
    float ValidateChangedFreq(float updateFreq) override;
    void OnUpdateTick(int newValuesCount) override;

private:
    std::atomic<double> eegSignalMultiplier = 1;
    std::atomic<ECalibrationStagePreset> eegSignalPreset = ECalibrationStagePreset::None;
    /// The frequency of the EMG in hertz. The amplitude of the EMG is proportional to it.
    std::atomic<double> emgSignalValue = EMG_SIGNAL_VALUE_NORMAL;
    RepeatingWaveformReader eeg;
    RepeatingWaveformReader emg;
};

} // namespace devices::simulation
