#include "Hemisphere.h"

#include <algorithm>
#include <cmath>

namespace lorvex {

namespace {

constexpr double microvolt = 1e6;
constexpr double largestVolt = 1000;
constexpr double shortSeconds = 0.4;
constexpr double mainsHertz = 50;
constexpr double flatMicrovolt = 0.05;
/// Maximum power density of brain signals above 32 Hz, in squared microvolts per hertz. Higher values are muscle noise.
constexpr double muscleDensity = 15;
/// The setting `raw_betap_limit` is multiplied by this factor, so that strong brain signals don't count as artifacts.
constexpr double betaRoom = 10;
/// Minimum size of a signal jump, as a multiple of the RMS difference between successive samples.
constexpr double jumpOutOfLine = 5;
/// Highest amplitude of brain signals, as a multiple of the setting `art_bord`. Higher values are movement artifacts.
constexpr double beyondBrain = 3;
/// Amplitude above which a movement artifact makes brain signals undetectable, as a multiple of `art_bord`.
constexpr double hidesBrain = 4;
constexpr double badShare = 0.25;
/// Assumed power density of muscle noise at 26 to 31 Hz, as a fraction of its measured power density at 72 to 94 Hz.
constexpr double muscleShare = 0.25;

int Windows(int64_t count) {
    return int(std::clamp<int64_t>(count, 1, 10000));
}

} // namespace

Hemisphere::Hemisphere(const Settings& settings)
    : settings(settings), shortWindow(settings.lib.sampling_rate, shortSeconds),
      wornCheck(settings.lib.sampling_rate, settings.lib.process_win_freq), longTransform(settings.lib.fft_window),
      capacity(std::max({settings.lib.fft_window, shortWindow.Length(), wornCheck.Length()})), ring(2 * capacity),
      badWindows(Windows(settings.artifacts.num_wins_for_quality_avg)),
      disturbedWindows(Windows(int64_t(settings.artifacts.global_artwin_sec) * settings.lib.process_win_freq)) {}

void Hemisphere::Push(double volt) {
    if (std::isfinite(volt))
        lastGood = std::clamp(volt, -largestVolt, largestVolt) * microvolt;
    ring[next] = ring[next + capacity] = lastGood;
    next = (next + 1) % capacity;
}

std::span<const double> Hemisphere::Latest(int samples) const {
    return {&ring[next + capacity - samples], size_t(samples)};
}

/// Detects movement artifacts and sudden jumps in the last 0.4 seconds of the signal. Movement artifacts are detected
/// by their amplitude, after averaging over one mains period to remove hum.
void Hemisphere::MeasureAmplitude() {
    auto samples = shortWindow.Level();
    size_t period = std::max<size_t>(1, std::lround(settings.lib.sampling_rate / mainsHertz));
    double border = settings.artifacts.art_bord * double(period);
    double squares = 0;
    double steps = 0;
    double steepest = 0;
    double farthest = 0;
    double sum = 0;
    double before = samples[0];
    farPoints = 0;
    for (size_t i = 0; i < samples.size(); i++) {
        double value = samples[i];
        double step = value - before;
        before = value;
        squares += value * value;
        steps += step * step;
        steepest = std::max(steepest, std::abs(step));
        sum += value - (i >= period ? samples[i - period] : 0);
        if (i + 1 < period)
            continue;
        farthest = std::max(farthest, std::abs(sum));
        farPoints += std::abs(sum) > border;
    }
    double share = 1 / double(samples.size());
    variance = squares * share;
    knocked = farthest > beyondBrain * border;
    shaken = farthest > hidesBrain * border;
    jumped = steepest > settings.shortArtifacts.ampl_art_extremum_border &&
             steepest > jumpOutOfLine * std::sqrt(steps * share);
}

void Hemisphere::Judge() {
    shortWindow.Measure(Latest(shortWindow.Length()));
    MeasureAmplitude();
    shortAlpha = shortWindow.Power({8, 12});
    shortBeta = shortWindow.Power({14, 30});
    background = std::max(0.0, shortWindow.Density({{26, 31}}) - muscleShare * shortWindow.Density({{72, 94}}));
    wornCheck.Add(Latest(wornCheck.Length()), shaken);
    badWindow = !IsWorn() || IsOutOfBounds();
    disturbed = badWindow || jumped;
    badWindows.Add(badWindow);
    disturbedWindows.Add(disturbed);
}

bool Hemisphere::IsOutOfBounds() const {
    auto& limits = settings.artifacts;
    double asInLongWindow = settings.lib.fft_window / 2.0;
    // Muscle noise is measured outside 44 to 66 Hz, because mains hum is at 50 or 60 Hz.
    return knocked || variance < flatMicrovolt * flatMicrovolt ||
           shortWindow.Density({{32, 44}, {66, 100}}) > muscleDensity ||
           farPoints * 100.0 > double(shortWindow.Length()) * limits.allowed_percent_artpoints ||
           shortBeta * asInLongWindow > betaRoom * limits.raw_betap_limit ||
           (limits.spect_art_by_totalp && variance * asInLongWindow > limits.total_pow_border);
}

bool Hemisphere::IsArtifacted() const {
    return !IsWorn() || badWindows.Value() > badShare ||
           disturbedWindows.Value() * 100 > settings.artifacts.allowed_percent_artpoints;
}

BandPowers Hemisphere::LongBands(std::span<const double> weights) {
    constexpr std::array<double, BandCount + 1> borders{0.5, 4, 8, 13, 30, 45};
    int length = settings.lib.fft_window;
    auto samples = Latest(length);
    auto input = longTransform.Input();
    for (int i = 0; i < length; i++)
        input[i] = samples[i] * weights[i];
    auto bins = longTransform.Run();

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
