#include "signal/EegCalibration.h"

#include "engine/core/DateTime.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "framework/TimeUtils.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

namespace signals {

using engine::Format;
using engine::Log::Info;
using records::EDifficultyLevel;
using records::EegAlgResultType;

void EegCalibration::InitSignalForCalibration(bool withStart) {
    host.UpdateEmgTrigger();
    if (!withStart)
        return;
    if (auto methodology = host.SelectedMethodology())
        host.StartSignalFor(methodology->methodTypes, methodology->additionalWindow);
    else
        host.StartSignalForDeviceTest();
}

void EegCalibration::StartStage(EStage stage, float time, float timeMax) {
    constexpr float replacedSeconds = 0.5f;
    constexpr int replacedWithoutDevice = 125;
    int freq = host.DeviceFreq();
    bool isElectrodeNormal = signalHost.IsElectrodeNormal();

    std::lock_guard lock(mutex);
    calibrationTimer = time;
    calibrationTimeMax = timeMax;
    progress = calibrationTime = artifactSeconds = 0;
    lastIsElectrodeNormal = isElectrodeNormal;
    curStageArtifactReplaceCount = freq > 0 ? int(float(freq) * replacedSeconds) : replacedWithoutDevice;
    artifactStatus.Reset();
    artifactStatus.OnProcessLastDataReplace = [this] { OnLastDataReplaceOnArtifact(); };
    currentStage = stage;
    isRunning = true;
    CurStage()->clear();
    if (stage == EStage::Close)
        dataAdditional.clear();
}

std::vector<double>* EegCalibration::CurStage() {
    if (!isRunning)
        return nullptr;
    return currentStage == EStage::Close ? &dataClose : &dataOpen;
}

/// Advances the time of the current calibration stage, even if there is no usable signal.
void EegCalibration::TimerTick(float deltaTime) {
    if (!IsStageRunning())
        return;
    calibrationTime = calibrationTime + deltaTime;
    UpdateElectrodesState();
    if (CheckArtifactTimeExceeded(deltaTime))
        OnFoundedBigArtifacts.Raise();
    if (!IsStageRunning()) // a handler has stopped the stage
        return;

    if (calibrationTime > calibrationTimeMax) {
        Info(Format("[EegCalibration][TimerTick] OnTimeOut, cbTime: {0}, cbMaxT: {1}", calibrationTime.load(),
                    calibrationTimeMax));
        OnTimeOut.Raise();
    } else if (calibrationTime < calibrationTimer) {
        progress = calibrationTime / calibrationTimer;
    } else {
        StopActiveStage();
        OnCurrentStageComplete.Raise();
    }
}

void EegCalibration::UpdateElectrodesState() {
    bool isNormal = signalHost.IsElectrodeNormal();
    if (std::exchange(lastIsElectrodeNormal, isNormal) != isNormal)
        Info(Format("[EegCalibration][UpdateArtifactStartTime] Electrodes is normal changed to {0} in {1}", isNormal,
                    calibrationTime.load()));
}

bool EegCalibration::CheckArtifactTimeExceeded(float deltaTime) {
    auto config = Config();
    bool isClose, isArtifact;
    {
        std::lock_guard lock(mutex);
        isClose = currentStage == EStage::Close;
        isArtifact = artifactStatus.LastIsActive();
    }
    if (!isArtifact && lastIsElectrodeNormal)
        return false;
    artifactSeconds += deltaTime;
    float maxStageTime = isClose ? config.TimeCloseMax : config.TimeOpenMax;
    float maxArtifactsTime = maxStageTime - (isClose ? config.TimeClose : config.TimeOpen);
    if (artifactSeconds <= maxArtifactsTime && calibrationTime <= maxStageTime)
        return false;
    Info(Format("[EegCalibration][TimerTick] OnFoundedBigArtifacts, cbTime: {0}, stageMaxT: {1}, stageArtTime: {2}, "
                "stageArtsMaxT: {3}",
                calibrationTime.load(), maxStageTime, artifactSeconds, maxArtifactsTime));
    return true;
}

void EegCalibration::StopActiveStage() {
    std::lock_guard lock(mutex);
    auto* data = CurStage();
    if (!data)
        return;
    LastStageDataCopy = *data;
    (currentStage == EStage::Close ? timeClose : timeOpen) = calibrationTime;
    isRunning = false;
}

bool EegCalibration::IsStageRunning() const {
    std::lock_guard lock(mutex);
    return isRunning;
}

EegCalibration::EStage EegCalibration::Stage() const {
    std::lock_guard lock(mutex);
    return currentStage;
}

std::vector<double> EegCalibration::Copy(const std::vector<double>& list) const {
    std::lock_guard lock(mutex);
    return list;
}

void EegCalibration::ClearStageData() {
    artifactStatus.Reset();
    artifactSeconds = 0;
    dataClose.clear();
    dataOpen.clear();
    dataAdditional.clear();
}

void EegCalibration::ClearCalibration() {
    std::lock_guard lock(mutex);
    isRunning = false;
    ClearStageData();
    resultData = {};
    resultRawData = {};
    currentStage = EStage::NotStarted;
}

void EegCalibration::ProcessSignalPack(const std::vector<double>& pack) {
    bool wasActive, isActive;
    {
        std::lock_guard lock(mutex);
        auto* data = CurStage();
        if (!data)
            return;
        wasActive = artifactStatus.LastIsActive();
        isActive = artifactStatus.Process(signalHost.ArtifactIsActive());
        if (!isActive)
            data->insert(data->end(), pack.begin(), pack.end());
    }
    if (wasActive == isActive)
        return;
    OnSomeArtifactStateChanged.Raise(isActive);
    Info(Format("[EegCalibration][UpdateArtifactStartTime] Artifact active changed to {0} in {1}", isActive,
                calibrationTime.load()));
}

/// Removes the latest samples when an artifact begins, because the artifact may already have distorted them.
void EegCalibration::OnLastDataReplaceOnArtifact() {
    auto& data = *CurStage();
    int count = curStageArtifactReplaceCount;
    if (count < 1 || int(data.size()) <= count)
        return;
    data.resize(data.size() - count);
    Info(Format("[EegCalibration][OnLastDataReplaceOnArtifact] Remove last signal from cur stage buffer, count: {0}",
                count));
}

void EegCalibration::ProcessAdditionalSignal(double value) {
    std::lock_guard lock(mutex);
    if (isRunning && !artifactStatus.LastIsActive())
        dataAdditional.push_back(value);
}

void EegCalibration::SetEmgTriggersLevels(EDifficultyLevel emgTriggerLevel, EDifficultyLevel emgCbMultiplierLevel) {
    selectedEmgTriggerLevel = emgTriggerLevel;
    selectedEmgCbMultiplierLevel = emgCbMultiplierLevel;
}

static double ValueForLevel(std::optional<EDifficultyLevel> level,
                            const std::vector<records::DifficultyLevel<double>>& levels, double otherwise) {
    auto found = std::ranges::find_if(levels, [&](auto& each) { return each.level == level; });
    return found == levels.end() ? otherwise : found->value;
}

double EegCalibration::GetSelectedEmgTriggerValue() const {
    auto config = Config();
    return ValueForLevel(selectedEmgTriggerLevel, config.EmgTriggerValueLevels, config.DefaultEmgTriggerValue);
}

double EegCalibration::GetSelectedEmgTriggerCbMultiplier() const {
    auto config = Config();
    return ValueForLevel(selectedEmgCbMultiplierLevel, config.EmgTriggerCbMultiplierLevels,
                         config.DefaultEmgTriggerCbMultiplier);
}

bool EegCalibration::StartCalculate(EegAlgResultType) {
    throw std::logic_error("[EegCalibration] EegCalibration only for APPTYPE_AVENOR");
}

double EegCalibration::CalculateAdditionalSignal(EegAlgResultType resultType, double multiplier) const {
    auto values = LastAdditional();
    if (resultType != EegAlgResultType::CALIBRATION || values.empty())
        return std::numeric_limits<double>::quiet_NaN();
    return std::accumulate(values.begin(), values.end(), 0.0) / double(values.size()) * multiplier;
}

static records::EegCalibrationResultParams ResultParams(const IndividualAlphaCalculator& act) {
    records::EegCalibrationResultParams params;
    params.IAPF = act.IAPF;
    params.IAPFIndex = act.IAPFIndex;
    params.BF = act.unclamped.BF;
    params.TF = act.unclamped.TF;
    params.BFIndex = act.unclamped.BFIndex;
    params.TFIndex = act.unclamped.TFIndex;
    params.Alpha1Pwr = act.unclamped.Alpha1Pwr;
    params.Alpha2Pwr = act.unclamped.Alpha2Pwr;
    params.BetaPwr = act.unclamped.BetaPwr;
    params.ThetaPwr = act.unclamped.ThetaPwr;
    params.BFClamped = act.clamped.BF;
    params.TFClamped = act.clamped.TF;
    params.BFClampedIndex = act.clamped.BFIndex;
    params.TFClampedIndex = act.clamped.TFIndex;
    params.Alpha1PwrClamped = act.clamped.Alpha1Pwr;
    params.Alpha2PwrClamped = act.clamped.Alpha2Pwr;
    params.BetaPwrClamped = act.clamped.BetaPwr;
    params.ThetaPwrClamped = act.clamped.ThetaPwr;
    params.DerivePowerRatios();
    params.UsedSizeWelch = act.SizeWelch();
    params.UsedClampedLevel = act.UsedClampLevel;
    params.UsedPwrSignalInpType = act.UsedPwrSignalInpType;
    return params;
}

void EegCalibration::FillResults(EegAlgResultType resultType, const records::EegCalibrationConfig& config,
                                 const IndividualAlphaCalculator& act, int samplingFreq, double channelFreq,
                                 double emgTrigger) {
    resultRawData = {LastClose(), LastOpen()};
    auto methodology = host.SelectedMethodology();
    bool isForMethod = resultType != EegAlgResultType::TEST && methodology && !methodology->methodTypes.empty();

    resultData.ComputeTimeUtc = engine::DateTime::FromUnixMs(framework::TimeUtils::CurrentMs()).ToWindowsFileTime();
    resultData.DeviceType = host.CurrentDeviceType();
    resultData.MethodType = isForMethod ? methodology->methodTypes.front() : records::MethodType::EEG_NEURO_ALPHA;
    resultData.ResultType = resultType;
    resultData.Close = act.Close;
    resultData.Open = act.Open;
    resultData.Frequency = act.Frequency;
    resultData.ArtifactsCount = act.ArtifactsCount();

    auto& params = resultData.Params = ResultParams(act);
    params.UsedSamplingFreq = samplingFreq;
    params.UsedResultFreq = config.ResultFreqHz;
    params.UsedMinFreq = config.LowFrequency;
    params.UsedMaxFreq = config.HighFrequency;
    params.UsedTargetFreq = channelFreq;
    params.UsedEmgTrigger = emgTrigger;
    params.NeededResultType = config.NeededResultType;
    params.TimeClose = timeClose;
    params.TimeOpen = timeOpen;
}

void EegCalibration::PostCompute() {
    std::lock_guard lock(mutex);
    LastStageDataCopy.clear();
    ClearStageData();
}

} // namespace signals
