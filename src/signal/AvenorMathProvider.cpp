#include "signal/AvenorMathProvider.h"

#include "engine/core/Format.h"
#include "engine/core/Rounding.h"

#include <algorithm>

namespace signals {

using native_math::SideType;
using records::MethodType;
namespace Log = engine::Log;

/// Limits the lengths in remote settings, which may be too large.
static constexpr int maxBufferSec = 60;

static int ClampBufferLength(float samples, int samplingFreq) {
    return std::clamp(engine::Truncate(samples), 1, std::max(samplingFreq, 1) * maxBufferSec);
}

AvenorMathProvider::AvenorMathProvider(const ISignalHost& host)
    : MathProviderArrBase(host, {MethodType::EEG_NEURO_ALPHA, MethodType::EEG_NEURO_TBR, MethodType::EEG_NEURO_A1A2,
                                 MethodType::EEG_NEURO_A2A1}) {}

void AvenorMathProvider::OnInit(MethodType forMethod, const AvenorMathConfig& config) {
    Log::Warning("[AvenorMathProvider] Need not bipolar mode!");
    auto emotionalLib = config.emotionalLib;
    emotionalLib.bipolar_mode = true;
    artifactMethod = config.emotArtMethodType;

    valueCalculator = nullptr;
    if (auto calculator = config.useCalibrationParams ? MethodAlphaCalculator::CreateFor(forMethod, config) : nullptr)
        valueCalculator = std::make_unique<ValueCalculator>(std::move(calculator), config);
    artifactStatus = std::make_unique<ArtifactDelayedStatus>(config.artifactsDisableDelayMs,
                                                             config.artifactsDisableDelayDataCollectMs);
    artifactStatus->OnProcessLastDataReplace = [this] {
        if (valueCalculator)
            valueCalculator->DiscardDistortedSamples();
    };
    firstWindowFillCount = engine::Truncate(config.signalBufferFirstFillAddTimeSec * float(config.samplingFrequencyHz));
    lastPwrNormal = !valueCalculator;
    firstWindowFillEnd = firstWindowFillCount <= 0 && !valueCalculator;
    Log::Info(engine::Format("[AvenorMathProvider] Freq (Hz) {0}, last wins for avg 0, window offset {1}, Spectrum lib "
                             "use {2}, spectrum avg buffer size {3}, EegCalibrationResultParams use {4}",
                             config.samplingFrequencyHz, valueCalculator ? valueCalculator->samplesPerValue : 0,
                             config.useSpectrum ? "TRUE" : "FALSE", config.spectrumWindowSize,
                             valueCalculator ? "TRUE, used size welch " + std::to_string(valueCalculator->usedSizeWelch)
                                             : "FALSE"));

    auto math = std::make_unique<native_math::EegEmotionalMath>(emotionalLib, config.artsDetect, config.shortArtsDetect,
                                                                config.mentalAndSpectralSettings);
    math->SetSkipWinsAfterArtifact(config.skipWinsAfterArtifact);
    math->SetSpectNormalizationByBandsWidth(config.spectNormalizationByBandsWidth);
    math->SetPrioritySide(SideType::LEFT);
    Log::Info("[AvenorMathProvider][Init] Emotional inited");
    if (config.useSpectrum) {
        spectrumMath = std::make_unique<SpectrumCalculator>(config.quintLib,
                                                            "[AvenorMathProvider][Init] Spectrum inited, values:");
        spectrumBinsBuffer = std::make_unique<SignalBinsWindow>(config.spectrumWindowSize, spectrumMath->MinBin(),
                                                                spectrumMath->MaxBin());
    }
    brainMath = std::move(math);
    resultFreqEmotional = config.samplingFrequencyHz;
}

void AvenorMathProvider::OnDeinit() {
    resultFreqEmotional = 0;
    lastPwrNormal = false;
    brainMath = nullptr;
    spectrumMath = nullptr;
    Log::Info("[AvenorMathProvider][Deinit]");
}

void AvenorMathProvider::ResetStates(AnalysisReport& report) {
    if (std::exchange(lastReportedArtifactState, false))
        report.artifact = false;
}

std::vector<double> AvenorMathProvider::CalcData(const AvenorInputData& input, AnalysisReport& report) {
    auto& samples = input.emotionalChannelData;
    bool isActive = artifactStatus->Process(DetectArtifactOrBadContact(samples));
    if (std::exchange(lastReportedArtifactState, isActive) != isActive)
        report.artifact = isActive;
    if (spectrumMath && !input.emgChannelData.empty())
        engine::RunGuarded("[AvenorMathProvider][CalcData] Spectrum exception",
                           [&] { UpdateMusclePower(input.emgChannelData, report); });
    UpdateFirstWindowFill(int(samples.size()));
    if (!valueCalculator)
        return samples;

    if (!isActive || artifactStatus->LastCanCollectDataForDelay())
        valueCalculator->Collect(samples);
    if (isActive)
        return {};
    auto value = valueCalculator->Calculate();
    if (!value.empty())
        lastPwrNormal = !std::isnan(value.front());
    return value;
}

/// Returns true if the signal has an artifact or an electrode has bad contact. Returns false if the detection throws.
bool AvenorMathProvider::DetectArtifactOrBadContact(const std::vector<double>& samples) {
    if (!host.IsElectrodeNormal())
        return true;
    try {
        return DetectArtifact(samples);
    } catch (...) {
        Log::Error("[AvenorMathProvider][CalcData] Emotional exception (full ex below): " + engine::ErrorText());
        Log::Exception(std::current_exception());
        return false;
    }
}

/// The artifact detection expects signals from both sides of the head, so it receives the samples as the left side and
/// zeros as the right side.
bool AvenorMathProvider::DetectArtifact(const std::vector<double>& samples) {
    std::vector<native_math::RawChannels> pairs;
    pairs.reserve(samples.size());
    for (double sample : samples)
        pairs.push_back({sample, 0});
    brainMath->PushData(pairs);
    brainMath->ProcessDataArr();
    brainMath->ReadMentalDataArr(); // discard the results, which would pile up otherwise
    brainMath->ReadSpectralDataPercentsArr();
    switch (artifactMethod) {
    case EmotArtMethodType::Sequence:
        return brainMath->IsArtifactedSequence();
    case EmotArtMethodType::ConcreteSide:
        return brainMath->IsArtifactedWin(SideType::LEFT, false);
    default:
        return brainMath->IsBothSidesArtifacted();
    }
}

void AvenorMathProvider::UpdateMusclePower(const std::vector<double>& samples, AnalysisReport& report) {
    auto spectra = spectrumMath->Process(samples);
    if (spectra.empty())
        return;
    for (auto& spectrum : spectra)
        spectrumBinsBuffer->Process(spectrum.AllBinsValues);
    double power = spectrumBinsBuffer->GetAvg();
    if (!std::isnan(power) && power != lastSpectrumPow)
        report.musclePower = power;
    lastSpectrumPow = power;
}

/// Sets `firstWindowFillEnd` once enough samples have arrived and the latest computed value isn't NaN. Then also
/// restarts the averaging of the muscle signal's power.
void AvenorMathProvider::UpdateFirstWindowFill(int samples) {
    if (firstWindowFillEnd)
        return;
    if (firstWindowFillCount > 0) {
        firstWindowFillCount -= samples;
        return;
    }
    firstWindowFillEnd = lastPwrNormal;
    if (firstWindowFillEnd && spectrumBinsBuffer)
        spectrumBinsBuffer->Reset();
}

AvenorMathProvider::ValueCalculator::ValueCalculator(std::unique_ptr<MethodAlphaCalculator> calculator,
                                                     const AvenorMathConfig& config)
    : calculator(std::move(calculator)), usedSizeWelch(config.usedSizeWelch),
      samplesPerValue(config.usedResultFreq > 0 ? config.usedSamplingFreq / config.usedResultFreq : 0),
      samplesReplacedOnArtifact(
          engine::Truncate(config.signalBufferArtifactReplaceSec * float(config.usedSamplingFreq))),
      signal(
          ClampBufferLength(config.signalBufferSizeFromWelchMultiplier * float(usedSizeWelch), config.usedSamplingFreq),
          false, false),
      delayedResult(ClampBufferLength(float(config.usedSamplingFreq) * float(config.resultDataDelayMs) * 0.001f,
                                      config.usedSamplingFreq)) {}

void AvenorMathProvider::ValueCalculator::Collect(const std::vector<double>& samples) {
    signal.add(samples);
    samplesToNextValue -= int(samples.size());
}

std::vector<double> AvenorMathProvider::ValueCalculator::Calculate() {
    if (signal.totalLength() <= usedSizeWelch || samplesToNextValue > 0)
        return {};
    samplesToNextValue = samplesPerValue;
    delayedResult.Add(calculator->Calculate(signal.takeSliceBuf().buf));
    return {delayedResult.GetDelayed()};
}

/// Called when an artifact begins, because it may already have distorted the latest samples. Replaces these samples in
/// `signal` with the oldest ones, or clears `signal` if `samplesReplacedOnArtifact` is negative. Also removes all
/// values from `delayedResult`, except the one that was returned last.
void AvenorMathProvider::ValueCalculator::DiscardDistortedSamples() {
    double last = delayedResult.GetDelayed();
    delayedResult.ResetDelay();
    delayedResult.Add(last);
    if (samplesReplacedOnArtifact < 0)
        return signal.clear();
    auto collected = signal.takeSliceBuf().buf;
    if (samplesReplacedOnArtifact < int(collected.size()))
        signal.replaceLast({collected.data(), size_t(samplesReplacedOnArtifact)});
}

} // namespace signals
