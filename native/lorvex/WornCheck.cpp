#include "WornCheck.h"

#include <algorithm>
#include <cmath>

namespace lorvex {

namespace {

constexpr double windowSeconds = 2;
/// Seconds for which analyses pause after a knock against the electrodes, because the samples still contain the knock.
constexpr double secondsAfterKnock = 1.6;
constexpr int judgementsPerSecond = 5;
constexpr int enoughDoubts = 3;
/// Evidence() must exceed this value to detect that the electrodes were put on. Once they count as worn, the limit
/// is 1.
constexpr double convincing = 1.4;
constexpr double clear = 2; ///< Evidence() above which a signal counts as strong
/// Limits for Unevenness() of the average spectrum and of the latest spectrum. If both limits are exceeded, the
/// electrodes count as worn. A value of 0.4 means that the power densities of two bands differ by a factor of 1.5.
constexpr double unevenAverage = 0.4;
constexpr double unevenWindow = 0.25;
constexpr double loudestNoise = 3; ///< strongest noise of unworn electrodes, in squared microvolts per hertz

} // namespace

WornCheck::WornCheck(int rate, int callsPerSecond)
    : spectrum(rate, windowSeconds), betweenJudgements(std::max(1, callsPerSecond / judgementsPerSecond)),
      skippedWhenShaken(int(secondsAfterKnock * callsPerSecond)), doubts(enoughDoubts) {
    ResetAverage();
}

void WornCheck::Add(std::span<const double> samples, bool shaken) {
    if (shaken) {
        callsToSkip = skippedWhenShaken;
        ResetAverage(); // the headband may have been taken off
    }
    if (callsToSkip-- > 0)
        return;
    callsToSkip = betweenJudgements - 1;
    spectrum.Measure(samples);
    double evidence = Evidence();
    // Only the average over several analyses can distinguish a weak brain signal from electrode noise. A strong signal
    // is detected without the average, so add a flat spectrum instead of its own. Otherwise, the average would stay
    // uneven after the headband is taken off, and the electrodes would count as worn for too long.
    Shape shape = evidence > clear ? Shape() : MeasureShape();
    AddToAverage(shape);
    bool isUneven = average.Unevenness() > unevenAverage && shape.Unevenness() > unevenWindow;
    bool convinced = evidence > (doubts < enoughDoubts ? 1 : convincing) || isUneven;
    doubts = convinced ? 0 : std::min(doubts + 1, enoughDoubts);
    worn = doubts < enoughDoubts;
}

/// Returns how clearly the signal comes from a head. Values above 1 mean that it contains strong brain rhythms, an
/// alpha rhythm that is stronger than the muscle noise, or very strong muscle noise, such as that of a tense jaw.
double WornCheck::Evidence() const {
    double noise = spectrum.Density({{72, 94}});
    double brain = spectrum.Density({{8, 30}}) / std::clamp(2 * noise, 0.3, loudestNoise);
    double rhythm = spectrum.Density({{8, 12.5}}) / std::clamp(3.5 * noise, 0.3, 4.0);
    return std::max({brain, rhythm, noise / loudestNoise});
}

double WornCheck::Shape::Unevenness() const {
    auto [least, most] = std::minmax({0.0, low, middle});
    return most - least;
}

WornCheck::Shape WornCheck::MeasureShape() const {
    /// Squared microvolts per hertz. Added to each power density before its logarithm is computed, because the
    /// logarithm would exaggerate the differences between very low densities.
    constexpr double densityOffset = 0.15;
    auto level = [&](Spectrum::Band band) { return std::log(spectrum.Density({band}) + densityOffset); };
    double high = level({72, 94});
    // The middle band starts above 33 Hz, because phones can cause interference at 33 Hz.
    return {level({8, 20}) - high, level({35, 44}) - high};
}

void WornCheck::AddToAverage(const Shape& shape) {
    constexpr int averagedSeconds = 7;
    averaged = std::min(averaged + 1, averagedSeconds * judgementsPerSecond);
    average.low += (shape.low - average.low) / averaged;
    average.middle += (shape.middle - average.middle) / averaged;
}

/// Resets the average to 0. It then has the weight of one second of analyses, so that the next analysis changes it only
/// slightly.
void WornCheck::ResetAverage() {
    average = {};
    averaged = judgementsPerSecond;
}

} // namespace lorvex
