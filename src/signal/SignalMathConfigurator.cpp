#include "signal/SignalMathConfigurator.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"

#include <algorithm>
#include <cmath>

namespace signals {

using engine::Log::Info;
using native_math::SideType;

static constexpr int maxAnalysisWindowSec = 60;
static constexpr int maxWindowsPerSecond = 250;

// Smoothing of relaxation and attention. Higher numbers make these values steadier, but they follow the user later.

static constexpr int smoothingSec = 4; ///< seconds until a small change shows; large changes show sooner
static constexpr int averagedEstimateCount = 3; ///< number of latest estimates to average; there are 25 per second

static int CalcFftWindow(int samplingFrequencyHz, int windowSec) {
    return samplingFrequencyHz * std::clamp(windowSec, 0, maxAnalysisWindowSec);
}

int SignalMathConfigurator::CalcMiotraMaxBorderFreq(int samplingFrequencyHz) {
    switch (samplingFrequencyHz) {
    case 125:
        return 40;
    case 250:
        return 100;
    case 500:
        return 200;
    default:
        return 400;
    }
}

SpectrumMathConfig SignalMathConfigurator::GetBaseSpectrum(bool forceSkipOverrides) const {
    SpectrumMathConfig config{.processWinFreq = 10, .minBorderFrequency = 10};
    if (forceSkipOverrides || !configOverrides || !configOverrides->IsSpectrumEnabled())
        return config;
    Info("[SignalMathConfigurator][GetBaseSpectrum] override config");
    auto& block = configOverrides->spectrum;
    config.processWinFreq = std::clamp(block.processWinFreq, 0, maxWindowsPerSecond);
    config.minBorderFrequency = block.minBorderFrequency;
    config.useSquaredSpect = block.useSquaredSpect;
    return config;
}

SpectrumMathConfig SignalMathConfigurator::GetSpectrum(int samplingFrequencyHz, bool forceSkipOverrides) const {
    auto config = GetBaseSpectrum(forceSkipOverrides);
    int windowSec = 2;
    if (!forceSkipOverrides && configOverrides && configOverrides->IsSpectrumEnabled()) {
        Info("[SignalMathConfigurator][GetSpectrum] override config");
        windowSec = configOverrides->spectrum.fftWindowSec;
    }
    config.samplingFrequencyHz = samplingFrequencyHz;
    config.fftWindow = CalcFftWindow(samplingFrequencyHz, windowSec);
    config.maxBorderFrequency = CalcMiotraMaxBorderFreq(samplingFrequencyHz);
    return config;
}

static EmotionalMathConfig DefaultEmotionalConfig() {
    EmotionalMathConfig config;
    config.poorSignalAvgSize = 5;
    config.poorSignalAvgTrigger = 0.8f;
    config.skipWinsAfterArtifact = 10;
    config.spectNormalizationByBandsWidth = true;
    config.mathLib.process_win_freq = 25;
    config.mathLib.n_first_sec_skipped = 4;
    config.mathLib.squared_spectrum = true;
    config.artsDetect = {.art_bord = 110,
                         .allowed_percent_artpoints = 70,
                         .raw_betap_limit = 800000,
                         .total_pow_border = 80000000,
                         .global_artwin_sec = 4,
                         .spect_art_by_totalp = true,
                         .hanning_win_spectrum = true,
                         .hamming_win_spectrum = false,
                         .num_wins_for_quality_avg = 50};
    config.shortArtsDetect = {200, 200, 25};
    config.mentalAndSpectralSettings = {.n_sec_for_instant_estimation = 2, .n_sec_for_averaging = smoothingSec};
    return config;
}

static native_math::ArtifactDetectSetting Convert(const records::ArtifactDetectSettingOverrides& value) {
    return {value.art_bord,
            value.allowed_percent_artpoints,
            value.raw_betap_limit,
            value.total_pow_border,
            value.global_artwin_sec,
            value.spect_art_by_totalp,
            value.hanning_win_spectrum,
            value.hamming_win_spectrum,
            value.num_wins_for_quality_avg};
}

/// Returns the settings for computing relaxation and attention. Replaces invalid groups of remote settings with
/// built-in values, except `mathLib`, which GetEmotional() checks.
EmotionalMathConfig SignalMathConfigurator::GetBaseEmotional(bool forceSkipOverrides) const {
    auto config = DefaultEmotionalConfig();
    if (forceSkipOverrides || !configOverrides || !configOverrides->IsEmotionalEnabled())
        return config;
    Info("[SignalMathConfigurator][GetBaseEmotional] override config");
    constexpr int maxQualityWindow = maxAnalysisWindowSec * maxWindowsPerSecond;
    auto& block = configOverrides->emotional;
    config.poorSignalAvgSize = std::clamp(block.poorSignalAvgSize, 1, maxQualityWindow);
    config.poorSignalAvgTrigger = block.poorSignalAvgTrigger;
    config.skipWinsAfterArtifact = block.skipWinsAfterArtifact;
    config.spectNormalizationByBandsWidth = block.spectNormalizationByBandsWidth;
    config.mathLib.process_win_freq = block.process_win_freq;
    config.mathLib.n_first_sec_skipped = block.n_first_sec_skipped;
    config.mathLib.squared_spectrum = block.squared_spectrum;
    config.mathLib.channel_for_analysis = block.channel_for_analysis;

    auto passes = [](bool valid, const char* name) {
        if (!valid)
            Info(engine::Format("[SignalMathConfigurator][GetBaseEmotional] {0}.validate false, skip overrides", name));
        return valid;
    };
    constexpr int headbandRate = 250, headbandWindow = 4 * headbandRate;
    if (passes(block.ValidateArtifactDetectSetting(), "artsDetect"))
        config.artsDetect = Convert(block.artsDetect);
    if (passes(block.ValidateShortArtifactDetectSetting(headbandRate, headbandWindow), "shortArtsDetect"))
        config.shortArtsDetect = {block.shortArtsDetect.ampl_art_detect_win_size,
                                  block.shortArtsDetect.ampl_art_zerod_area,
                                  block.shortArtsDetect.ampl_art_extremum_border};
    if (passes(block.ValidateMentalAndSpectralSetting(), "mentalAndSpectralSettings"))
        config.mentalAndSpectralSettings = {block.mentalAndSpectralSettings.n_sec_for_instant_estimation,
                                            block.mentalAndSpectralSettings.n_sec_for_averaging};
    return config;
}

EmotionalMathConfig SignalMathConfigurator::GetEmotional(int samplingFrequencyHz, SideType side, bool isBipolar,
                                                         bool forceSkipOverrides) const {
    auto config = GetBaseEmotional(forceSkipOverrides);
    int channels = isBipolar ? 4 : 1, windowSec = 4;
    config.lastWinsToAvg = averagedEstimateCount;
    if (!forceSkipOverrides && configOverrides && configOverrides->IsEmotionalEnabled()) {
        auto& block = configOverrides->emotional;
        Info("[SignalMathConfigurator][GetEmotional] override config");
        if (block.ValidateMathLibSetting(samplingFrequencyHz, windowSec * samplingFrequencyHz, channels)) {
            if (block.fftWindowSec > 0) // 0 if the key is missing; the library would reject that
                windowSec = block.fftWindowSec;
        } else {
            Info("[SignalMathConfigurator][GetEmotional] mathLib.validate false, skip overrides");
            config = GetBaseEmotional(true);
        }
        config.lastWinsToAvg = block.lastWinsToAvg;
    }
    constexpr int maxFftWindow = 524250, replacementFftWindow = 524278;
    int fftWindow = CalcFftWindow(samplingFrequencyHz, windowSec);
    if (fftWindow > maxFftWindow) {
        Info(engine::Format("[SignalMathConfigurator][GetEmotional] mathLib.fft_window > {0}, set to {1}", maxFftWindow,
                            replacementFftWindow));
        fftWindow = replacementFftWindow;
    }
    config.samplingFrequencyHz = config.mathLib.sampling_rate = samplingFrequencyHz;
    config.sidePriority = side;
    config.mathLib.fft_window = fftWindow;
    config.mathLib.bipolar_mode = isBipolar;
    config.mathLib.channels_number = channels;
    return config;
}

SideType SignalMathConfigurator::GetSidePriority(const devices::ResistanceStateData& state, double limit) {
    auto [o1, o2, t3, t4] = state;
    for (double ohm : {o1, o2, t3, t4})
        if (std::isinf(ohm))
            return SideType::NONE;
    auto allGood = [&](double a, double b) { return a < limit && b < limit; };
    auto anyBad = [&](double a, double b) { return a > limit || b > limit; };
    if (allGood(t4, o2) && anyBad(t3, o1))
        return SideType::RIGHT;
    if (allGood(t3, o1) && anyBad(t4, o2))
        return SideType::LEFT;
    return SideType::NONE;
}

AvenorMathConfig SignalMathConfigurator::GetBaseNeuro(bool forceSkipOverrides) const {
    AvenorMathConfig config;
    if (forceSkipOverrides || !configOverrides || !configOverrides->IsAvenorEnabled())
        return config;
    Info("[SignalMathConfigurator][GetBaseNeuro] override config");
    auto& block = configOverrides->avenor;
    constexpr int64_t maxDelayMs = maxAnalysisWindowSec * 1000;
    config.artifactsDisableDelayMs = std::clamp<int64_t>(block.artifactsDisableDelayMs, 0, maxDelayMs);
    config.artifactsDisableDelayDataCollectMs =
        std::clamp<int64_t>(block.artifactsDisableDelayDataCollectMs, 0, maxDelayMs);
    config.resultDataDelayMs = block.resultDataDelayMs;
    config.signalBufferSizeFromWelchMultiplier = block.signalBufferSizeFromWelchMultiplier;
    config.signalBufferArtifactReplaceSec = block.signalBufferArtifactReplaceSec;
    config.emotArtMethodType = EmotArtMethodType(block.emotArtMethodType);
    return config;
}

AvenorMathConfig SignalMathConfigurator::GetAvenor(int samplingFrequencyHz, bool useSpectrum, int spectrumWindowSize,
                                                   const records::EegCalibrationResultData& result,
                                                   const records::EegCalibrationConfig& calibration) const {
    auto config = GetBaseNeuro();
    auto emotional = GetEmotional(samplingFrequencyHz, SideType::NONE, false);
    config.samplingFrequencyHz = samplingFrequencyHz;
    config.skipWinsAfterArtifact = emotional.skipWinsAfterArtifact;
    config.spectNormalizationByBandsWidth = emotional.spectNormalizationByBandsWidth;
    config.emotionalLib = emotional.mathLib;
    config.artsDetect = emotional.artsDetect;
    config.shortArtsDetect = emotional.shortArtsDetect;
    config.mentalAndSpectralSettings = emotional.mentalAndSpectralSettings;
    config.useSpectrum = useSpectrum;
    config.spectrumWindowSize = spectrumWindowSize;
    if (useSpectrum)
        config.quintLib = GetSpectrum(samplingFrequencyHz);
    config.signalBufferFirstFillAddTimeSec = calibration.firstColumnEegBufferFillAddTimeSec;
    config.useCalibrationParams = !result.IsEmpty();
    if (result.IsEmpty())
        return config;

    auto& params = result.Params;
    config.normalizeColumnWelch = calibration.NormalizeColumnWelch;
    config.usedSizeWelch = params.UsedSizeWelch;
    config.usedSamplingFreq = params.UsedSamplingFreq;
    config.usedResultFreq = params.UsedResultFreq;
    config.usedMinFreq = params.UsedMinFreq;
    config.usedMaxFreq = params.UsedMaxFreq;
    config.usedMinThetaFreq = calibration.CalcThetaPwrMin;
    config.usedMaxBetaFreq = calibration.CalcBetaPwrMax;
    config.iapf = params.IAPF;
    config.bf = params.GetNeededBF();
    config.tf = params.GetNeededTF();
    return config;
}

} // namespace signals
