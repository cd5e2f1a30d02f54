#include "Hemisphere.h"

#include <algorithm>
#include <cmath>

namespace lorvex {

namespace {

constexpr double microvoltsPerVolt = 1e6;
constexpr double maxVolts = 1000;
constexpr double shortWindowSeconds = 0.4;
constexpr double mainsHertz = 50;
constexpr double minRmsMicrovolts = 0.05;
/// Power density above 32 Hz, in squared microvolts per hertz. Higher values are muscle noise.
constexpr double maxBrainPowerDensity = 15;
/// Multiplies the setting `raw_betap_limit`, so that strong brain signals don't count as artifacts.
constexpr double betaArtifactLimitFactor = 10;
/// Minimum size of a signal jump, as a multiple of the RMS difference between successive samples.
constexpr double minJumpRatio = 5;
/// Amplitude above which the signal counts as a movement artifact, as a multiple of the setting `art_bord`.
constexpr double movementThresholdFactor = 3;
/// Amplitude above which a movement artifact makes brain signals undetectable, as a multiple of `art_bord`.
constexpr double maskingThresholdFactor = 4;
constexpr double maxArtifactedWindowShare = 0.25;
/// Assumed power density of muscle noise at 26 to 31 Hz, as a fraction of its measured power density at 72 to 94 Hz.
constexpr double muscleNoiseBandRatio = 0.25;

int ClampWindowCount(int64_t count) {
    return int(std::clamp<int64_t>(count, 1, 10000));
}

} // namespace

Hemisphere::Hemisphere(const Settings& settings)
    : settings(settings), shortWindow(settings.lib.sampling_rate, shortWindowSeconds),
      wornCheck(settings.lib.sampling_rate, settings.lib.process_win_freq),
      longWindowTransform(settings.lib.fft_window),
      capacity(std::max({settings.lib.fft_window, shortWindow.Length(), wornCheck.Length()})), ring(2 * capacity),
      artifactedWindowShare(ClampWindowCount(settings.artifacts.num_wins_for_quality_avg)),
      unusableWindowShare(
          ClampWindowCount(int64_t(settings.artifacts.global_artwin_sec) * settings.lib.process_win_freq)) {}

void Hemisphere::Push(double volt) {
    if (std::isfinite(volt))
        lastValidSample = std::clamp(volt, -maxVolts, maxVolts) * microvoltsPerVolt;
    ring[next] = ring[next + capacity] = lastValidSample;
    next = (next + 1) % capacity;
}

std::span<const double> Hemisphere::LatestSamples(int samples) const {
    return {&ring[next + capacity - samples], size_t(samples)};
}

/// Detects movement artifacts and sudden jumps in the last 0.4 seconds of the signal. Movement artifacts are detected
/// by their amplitude, after averaging over one mains period to remove hum.
void Hemisphere::DetectMovementAndJumps() {
    auto samples = shortWindow.DetrendedSamples();
    size_t period = std::max<size_t>(1, std::lround(settings.lib.sampling_rate / mainsHertz));
    double border = settings.artifacts.art_bord * double(period);
    double squares = 0;
    double steps = 0;
    double maxStep = 0;
    double maxAmplitude = 0;
    double sum = 0;
    double before = samples[0];
    artifactPointCount = 0;
    for (size_t i = 0; i < samples.size(); i++) {
        double value = samples[i];
        double step = value - before;
        before = value;
        squares += value * value;
        steps += step * step;
        maxStep = std::max(maxStep, std::abs(step));
        sum += value - (i >= period ? samples[i - period] : 0);
        if (i + 1 < period)
            continue;
        maxAmplitude = std::max(maxAmplitude, std::abs(sum));
        artifactPointCount += std::abs(sum) > border;
    }
    double share = 1 / double(samples.size());
    shortWindowVariance = squares * share;
    hasMovementArtifact = maxAmplitude > movementThresholdFactor * border;
    isBrainSignalMasked = maxAmplitude > maskingThresholdFactor * border;
    hasJump =
        maxStep > settings.shortArtifacts.ampl_art_extremum_border && maxStep > minJumpRatio * std::sqrt(steps * share);
}

void Hemisphere::EvaluateWindow() {
    shortWindow.Measure(LatestSamples(shortWindow.Length()));
    DetectMovementAndJumps();
    shortWindowAlpha = shortWindow.Power({8, 12});
    shortWindowBeta = shortWindow.Power({14, 30});
    background =
        std::max(0.0, shortWindow.Density({{26, 31}}) - muscleNoiseBandRatio * shortWindow.Density({{72, 94}}));
    hum = std::sqrt(shortWindow.Power({45, 65}));
    wornCheck.Add(LatestSamples(wornCheck.Length()), isBrainSignalMasked);
    isArtifactedWindow = !IsWorn() || HasArtifact();
    isUnusableWindow = isArtifactedWindow || hasJump;
    artifactedWindowShare.Add(isArtifactedWindow);
    unusableWindowShare.Add(isUnusableWindow);
}

bool Hemisphere::HasArtifact() const {
    auto& limits = settings.artifacts;
    double asInLongWindow = settings.lib.fft_window / 2.0;
    // Muscle noise is measured outside 44 to 66 Hz, because mains hum is at 50 or 60 Hz.
    return hasMovementArtifact || shortWindowVariance < minRmsMicrovolts * minRmsMicrovolts ||
           shortWindow.Density({{32, 44}, {66, 100}}) > maxBrainPowerDensity ||
           artifactPointCount * 100.0 > double(shortWindow.Length()) * limits.allowed_percent_artpoints ||
           shortWindowBeta * asInLongWindow > betaArtifactLimitFactor * limits.raw_betap_limit ||
           (limits.spect_art_by_totalp && shortWindowVariance * asInLongWindow > limits.total_pow_border);
}

bool Hemisphere::IsArtifactedSequence() const {
    return !IsWorn() || artifactedWindowShare.Value() > maxArtifactedWindowShare ||
           unusableWindowShare.Value() * 100 > settings.artifacts.allowed_percent_artpoints;
}

BandPowers Hemisphere::MeasureBandPowers(std::span<const double> weights) {
    constexpr std::array<double, BandCount + 1> borders{0.5, 4, 8, 13, 30, 45};
    int length = settings.lib.fft_window;
    auto samples = LatestSamples(length);
    auto input = longWindowTransform.Input();
    for (int i = 0; i < length; i++)
        input[i] = samples[i] * weights[i];
    auto bins = longWindowTransform.Run();

    double perHertz = double(length) / settings.lib.sampling_rate;
    double scale = 2 / (0.375 * length * double(length));
    BandPowers bands{};
    for (int band = 0; band < BandCount; band++) {
        size_t end = std::min(bins.size(), size_t(std::ceil(borders[band + 1] * perHertz)));
        size_t first = std::clamp<size_t>(size_t(std::ceil(borders[band] * perHertz)), 1, end);
        auto inBand = bins.subspan(first, end - first);
        if (settings.lib.squared_spectrum)
            bands[band] = SumOfPowers(inBand) * scale;
        else
            for (auto& bin : inBand)
                bands[band] += std::sqrt(std::norm(bin) * scale);
    }
    return bands;
}

} // namespace lorvex
