#pragma once

#include "devices/IDeviceChannels.h"
#include "engine/core/Event.h"
#include "records/EegCalibration.h"
#include "signal/ArtifactDelayedStatus.h"
#include "signal/ICalibrationHost.h"
#include "signal/IndividualAlphaCalculator.h"
#include "signal/ISignalHost.h"

#include <atomic>
#include <mutex>
#include <string>
#include <vector>

namespace signals {

/// Records the user's EEG, first with eyes closed, then open, to find the individual alpha band. A screen guides the
/// user through the stages. Main thread only, except for the functions that receive the signal.
class EegCalibration : public devices::IEegCalibration {
public:
    enum class EStage { NotStarted = 0, Close = 1, Open = 2, Calculated = 3 };

    EegCalibration(const ISignalHost& signalHost, ICalibrationHost& host) : signalHost(signalHost), host(host) {}

    engine::Event<bool> OnSomeArtifactStateChanged; ///< raised on the sensor's thread
    engine::Event<> OnFoundedBigArtifacts; ///< raised by every TimerTick() while artifacts last too long
    engine::Event<> OnTimeOut;
    engine::Event<> OnCurrentStageComplete;

    void InitSignalForCalibration(bool withStart);
    void StopSignalForCalibration() { host.StopSignalForDeviceTest(); }

    // These functions start a calibration stage. TimerTick() completes the stage after `time` seconds. If TimerTick()
    // is called so late that more than `timeMax` seconds have passed, it raises OnTimeOut instead.

    void StartClose(float time, float timeMax) { StartStage(EStage::Close, time, timeMax); }
    void StartOpen(float time, float timeMax) { StartStage(EStage::Open, time, timeMax); }
    void TimerTick(float deltaTime);
    void StopActiveStage();

    // These functions receive the signal, on the sensor's thread.

    void ProcessSignalPack(const std::vector<double>& eegValuePack);
    void ProcessAdditionalSignal(double value);

    /// Always throws, because this edition of the application can't compute a result from the recordings.
    bool StartCalculate(records::EegAlgResultType type);
    std::string SaveResults() { return {}; } ///< saves nothing, and returns an empty name
    void LoadResults(const std::string&) {}
    void ClearCalibration() override;

    EStage Stage() const;
    float Progress() const { return progress; } ///< progress of the stage, 0..1
    float LastStageTime() const { return calibrationTime; }
    records::EegCalibrationConfig Config() const { return {}; }
    const records::EegCalibrationResultData& ResultData() const { return resultData; }
    const records::EegCalibrationRawData& ResultRawData() const { return resultRawData; }
    std::vector<double> LastClose() const { return Copy(dataClose); }
    std::vector<double> LastOpen() const { return Copy(dataOpen); }
    std::vector<double> LastAdditional() const { return Copy(dataAdditional); }
    std::vector<double> LastStageDataCopy; ///< samples of the last completed stage

    bool IsComplete() const override { return Stage() == EStage::Calculated; }
    bool HasResult() const override { return !resultData.IsEmpty(); }
    double UsedEmgTrigger() const override { return resultData.Params.UsedEmgTrigger; }

    // Thresholds for muscle activity. Default values apply until SetEmgTriggersLevels() is called.

    void SetEmgTriggersLevels(records::EDifficultyLevel emgTriggerLevel,
                              records::EDifficultyLevel emgCbMultiplierLevel);
    double GetSelectedEmgTriggerValue() const override;
    double GetSelectedEmgTriggerCbMultiplier() const; ///< ratio of the threshold to the recorded muscle activity

    // The following functions calculate and store the result of the calibration. This edition of the application
    // doesn't use them. They are for other editions, which implement StartCalculate().

    /// Returns the threshold for muscle activity: the recorded average, multiplied by `multiplier`. Returns NaN if no
    /// muscle activity was recorded, or if `resultType` isn't CALIBRATION.
    double CalculateAdditionalSignal(records::EegAlgResultType resultType, double multiplier) const;
    void FillResults(records::EegAlgResultType resultType, const records::EegCalibrationConfig& config,
                     const IndividualAlphaCalculator& act, int samplingFreq, double channelFreq, double emgTrigger);
    void PostCompute();

private:
    void StartStage(EStage stage, float time, float timeMax);
    std::vector<double>* CurStage(); ///< samples of the running stage, or null
    bool IsStageRunning() const;
    std::vector<double> Copy(const std::vector<double>& list) const;
    void UpdateElectrodesState();
    bool CheckArtifactTimeExceeded(float deltaTime);
    void OnLastDataReplaceOnArtifact();
    void ClearStageData();

    const ISignalHost& signalHost;
    ICalibrationHost& host;

    mutable std::mutex mutex; ///< guards the recorded signal; not held while handlers run
    std::vector<double> dataClose;
    std::vector<double> dataOpen;
    std::vector<double> dataAdditional;
    EStage currentStage = EStage::NotStarted;
    bool isRunning = false;
    ArtifactDelayedStatus artifactStatus{100, 100};
    int curStageArtifactReplaceCount = 0;

    records::EegCalibrationResultData resultData;
    records::EegCalibrationRawData resultRawData;
    double timeClose = 0; ///< duration of the eyes-closed stage, in seconds
    double timeOpen = 0;
    float progress = 0;
    std::atomic<float> calibrationTime = 0; ///< seconds since the stage started
    float calibrationTimer = 0;
    float calibrationTimeMax = 0;
    float artifactSeconds = 0; ///< in the current stage
    std::optional<records::EDifficultyLevel> selectedEmgTriggerLevel;
    std::optional<records::EDifficultyLevel> selectedEmgCbMultiplierLevel;
    bool lastIsElectrodeNormal = false;
};

} // namespace signals
