#include "Side.h"

#include <algorithm>
#include <cmath>

namespace lorvex {

namespace {

constexpr double microvolt = 1e6;
constexpr double largestVolt = 1000;
constexpr double shortSeconds = 0.5;
constexpr double flatMicrovolt = 0.05;
constexpr double muscleDensity = 4; ///< squared microvolt per hertz above the rhythms
constexpr double jumpOutOfLine = 5; ///< times the usual step between neighbours
constexpr double beyondBrain = 4; ///< times the amplitude border: no rhythm reaches this far
constexpr double badShare = 0.25;

int ShortLength(const MathLibSetting& lib) {
    return std::max(4, int(std::lround(lib.sampling_rate * shortSeconds)));
}

int Windows(int64_t count) {
    return int(std::clamp<int64_t>(count, 1, 10000));
}

} // namespace

Side::Side(const Settings& settings)
    : settings(settings), capacity(std::max(settings.lib.fft_window, ShortLength(settings.lib))), ring(2 * capacity),
      shortLength(ShortLength(settings.lib)), shortTransform(shortLength), shortWeights(shortLength),
      shortPowers(shortLength / 2 + 1), longTransform(settings.lib.fft_window),
      badWindows(Windows(settings.artifacts.num_wins_for_quality_avg)),
      disturbedWindows(Windows(int64_t(settings.artifacts.global_artwin_sec) * settings.lib.process_win_freq)) {
    native::FillWindow(shortWeights, native::Window::Hann);
}

void Side::Push(double volt) {
    if (std::isfinite(volt))
        lastGood = std::clamp(volt, -largestVolt, largestVolt) * microvolt;
    ring[next] = ring[next + capacity] = lastGood;
    next = (next + 1) % capacity;
}

std::span<const double> Side::Latest(int samples) const {
    return {&ring[next + capacity - samples], size_t(samples)};
}

void Side::MeasureShortWindow() {
    auto samples = Latest(shortLength);
    double mean = 0;
    for (double value : samples)
        mean += value / shortLength;
    auto input = shortTransform.Input();
    variance = farPoints = 0;
    double steepest = 0;
    double farthest = 0;
    double steps = 0;
    double before = samples[0];
    for (int i = 0; i < shortLength; i++) {
        double value = samples[i] - mean;
        double step = samples[i] - before;
        before = samples[i];
        variance += value * value / shortLength;
        steps += step * step / shortLength;
        steepest = std::max(steepest, std::abs(step));
        farthest = std::max(farthest, std::abs(value));
        farPoints += std::abs(value) > settings.artifacts.art_bord;
        input[i] = value * shortWeights[i];
    }
    knocked = farthest > beyondBrain * settings.artifacts.art_bord;
    jumped = steepest > settings.shortArtifacts.ampl_art_extremum_border && steepest > jumpOutOfLine * std::sqrt(steps);
    auto bins = shortTransform.Run();
    double scale = 2 / (0.375 * shortLength * double(shortLength));
    for (size_t i = 0; i < bins.size(); i++)
        shortPowers[i] = std::norm(bins[i]) * scale;
}

double Side::ShortPower(double fromHertz, double toHertz) const {
    double hertz = double(settings.lib.sampling_rate) / shortLength;
    auto last = std::min<int64_t>(std::lround(toHertz / hertz), shortPowers.size() - 1);
    double power = 0;
    for (auto i = std::lround(fromHertz / hertz); i <= last; i++)
        power += shortPowers[i];
    return power;
}

void Side::Judge() {
    MeasureShortWindow();
    shortAlpha = ShortPower(8, 12);
    shortBeta = ShortPower(14, 30);

    // The gap leaves out the mains of either kind.
    double half = settings.lib.sampling_rate * 0.45;
    double muscleWidth = std::clamp(half - 32, 0.0, 12.0) + std::clamp(half - 66, 0.0, 34.0);
    double muscle = ShortPower(32, std::min(44.0, half)) + ShortPower(66, std::min(100.0, half));
    auto& limits = settings.artifacts;
    double asInLongWindow = settings.lib.fft_window / 2.0;
    badWindow = knocked || variance < flatMicrovolt * flatMicrovolt || muscle > muscleDensity * muscleWidth ||
                farPoints * 100.0 > double(shortLength) * limits.allowed_percent_artpoints ||
                shortBeta * asInLongWindow > limits.raw_betap_limit ||
                (limits.spect_art_by_totalp && variance * asInLongWindow > limits.total_pow_border);
    disturbed = badWindow || jumped;
    badWindows.Add(badWindow);
    disturbedWindows.Add(disturbed);
}

bool Side::IsArtifacted() const {
    return badWindows.Value() > badShare ||
           disturbedWindows.Value() * 100 > settings.artifacts.allowed_percent_artpoints;
}

BandPowers Side::LongBands(std::span<const double> weights) {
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
        size_t first = std::max<size_t>(1, size_t(std::ceil(borders[band] * perHertz)));
        size_t end = std::min(bins.size(), size_t(std::ceil(borders[band + 1] * perHertz)));
        for (size_t i = first; i < end; i++) {
            double power = std::norm(bins[i]) * scale;
            bands[band] += settings.lib.squared_spectrum ? power : std::sqrt(power);
        }
    }
    return bands;
}

} // namespace lorvex
