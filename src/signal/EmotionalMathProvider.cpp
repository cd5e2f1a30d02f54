#include "signal/EmotionalMathProvider.h"

#include "engine/core/EnumNames.h"
#include "engine/core/Format.h"

#include <numeric>

namespace signals {

using devices::ESignalState;
using engine::EnumName;
using native_math::MindData;
using records::MethodType;
namespace Log = engine::Log;

EmotionalMathProvider::EmotionalMathProvider(const ISignalHost& host)
    : MathProviderValueBase(host, {MethodType::EEG, MethodType::EEG_ALPHA, MethodType::EEG_BETA}) {}

/// Resets the artifact, signal quality and calibration states of the previous session.
void EmotionalMathProvider::ResetStates(AnalysisReport& report) {
    calibrationStarted = false;
    if (std::exchange(lastReportedArtifactState, false))
        report.artifact = false;
    if (std::exchange(signalQuality, ESignalState::SIGNAL_QUALITY_NORMAL) != ESignalState::SIGNAL_QUALITY_NORMAL)
        report.quality = signalQuality;
}

void EmotionalMathProvider::OnInit(MethodType forMethod, const EmotionalMathConfig& config) {
    isBipolar = config.mathLib.bipolar_mode;
    lastWinsForAvg = config.lastWinsToAvg;
    signalQualityBuffer = std::make_unique<framework::RingBufferDouble>(config.poorSignalAvgSize, false, true);
    signalQualityTriggerValue = config.poorSignalAvgTrigger;
    if (!IsMethodSupported(forMethod))
        Log::Error("[EmotionalMathProvider] Cant set mind source for " + EnumName(forMethod));
    else
        dataSource = forMethod == MethodType::EEG_BETA ? DataSource::Concentration : DataSource::Relax;
    Log::Info(engine::Format("[EmotionalMathProvider] Use mindSource {0}, freq (Hz) {1}, side priority {2}, is bipolar "
                             "{3}, last wins for avg {4}",
                             dataSource, config.samplingFrequencyHz, config.sidePriority, isBipolar, lastWinsForAvg));

    auto math = std::make_unique<native_math::EegEmotionalMath>(
        config.mathLib, config.artsDetect, config.shortArtsDetect, config.mentalAndSpectralSettings);
    math->SetSkipWinsAfterArtifact(config.skipWinsAfterArtifact);
    math->SetSpectNormalizationByBandsWidth(config.spectNormalizationByBandsWidth);
    math->SetPrioritySide(config.sidePriority);
    brainMath = std::move(math);
    valuesPerSecond = config.mathLib.process_win_freq;
}

void EmotionalMathProvider::OnDeinit() {
    valuesPerSecond = 0;
    brainMath = nullptr;
    Log::Info("[EmotionalMathProvider][Deinit]");
}

void EmotionalMathProvider::StartCalibration() {
    std::lock_guard lock(initLock);
    Log::Info("[EmotionalMathProvider][StartCalibration]");
    if (!brainMath)
        return;
    brainMath->StartCalibration();
    calibrationStarted = true;
}

bool EmotionalMathProvider::IsCalibrationSuccess() const {
    std::lock_guard lock(initLock);
    return brainMath && brainMath->CalibrationFinished();
}

double EmotionalMathProvider::CalcData(const EmotionalChannelsInputData& input, AnalysisReport& report) {
    PushData(input);
    brainMath->ProcessDataArr();
    ReadMindData();
    if (calibrationStarted)
        UpdateCalibration(report);
    UpdateQuality(DetectArtifact(report), report);
    return GetDeviceValueForSource(lastMind) * 0.01f;
}

void EmotionalMathProvider::PushData(const EmotionalChannelsInputData& input) {
    if (!isBipolar) {
        std::vector<native_math::RawChannelsArray> samples;
        for (auto& channels : input.datas)
            samples.push_back({{channels.begin(), channels.end()}});
        return brainMath->PushDataArr(samples);
    }
    std::vector<native_math::RawChannels> samples;
    samples.reserve(input.datas.size());
    for (auto& channels : input.datas) {
        double o1 = channels.at(0), o2 = channels.at(1), t3 = channels.at(2), t4 = channels.at(3);
        samples.push_back({t3 - o1, t4 - o2});
    }
    brainMath->PushData(samples);
}

static MindData GetMindAvg(const std::vector<MindData>& minds) {
    MindData sum;
    for (auto& mind : minds) {
        sum.RelAttention += mind.RelAttention / double(minds.size());
        sum.RelRelaxation += mind.RelRelaxation / double(minds.size());
        sum.InstAttention += mind.InstAttention / double(minds.size());
        sum.InstRelaxation += mind.InstRelaxation / double(minds.size());
    }
    return sum;
}

/// Updates `lastMind`, the estimate of the user's relaxation and attention.
void EmotionalMathProvider::ReadMindData() {
    if (lastWinsForAvg > 0)
        lastMind = brainMath->ReadAverageMentalData(lastWinsForAvg);
    else if (auto minds = brainMath->ReadMentalDataArr(); !minds.empty())
        lastMind = GetMindAvg(minds);
    brainMath->ReadSpectralDataPercentsArr(); // discard the results, which would pile up otherwise
}

double EmotionalMathProvider::GetDeviceValueForSource(const MindData& mind) const {
    switch (dataSource) {
    case DataSource::Concentration:
        return mind.RelAttention;
    case DataSource::InstRelax:
        return mind.InstRelaxation;
    case DataSource::InstConcentration:
        return mind.InstAttention;
    default:
        return mind.RelRelaxation;
    }
}

void EmotionalMathProvider::UpdateCalibration(AnalysisReport& report) {
    if (brainMath->CalibrationFinished()) {
        Log::Info("[EmotionalMathProvider][OnCalibrationEnds]");
        calibrationStarted = false;
        report.calibration = devices::CalibrationStatusData{1, 0};
    } else {
        report.calibration = devices::CalibrationStatusData{float(brainMath->GetCallibrationPercents()) * 0.01f, 0};
    }
}

/// Returns true if the signal has an artifact, and writes changes to the report. Until the calibration is finished,
/// artifacts only count if they are on both sides of the head.
bool EmotionalMathProvider::DetectArtifact(AnalysisReport& report) {
    bool isArtifact =
        brainMath->CalibrationFinished() ? brainMath->IsArtifactedSequence() : brainMath->IsBothSidesArtifacted();
    if (std::exchange(lastReportedArtifactState, isArtifact) != isArtifact)
        report.artifact = isArtifact;
    return isArtifact;
}

void EmotionalMathProvider::UpdateQuality(bool isArtifact, AnalysisReport& report) {
    auto& buffer = *signalQualityBuffer;
    buffer.add(isArtifact ? 0 : 1);
    if (buffer.totalLength() < buffer.capacity())
        return;
    auto quality = buffer.getAvg() > signalQualityTriggerValue ? ESignalState::SIGNAL_QUALITY_NORMAL
                                                               : ESignalState::SIGNAL_QUALITY_POOR;
    if (std::exchange(signalQuality, quality) != quality)
        report.quality = quality;
}

} // namespace signals
