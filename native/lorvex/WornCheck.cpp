#include "WornCheck.h"

#include <algorithm>
#include <cmath>

namespace lorvex {

namespace {

constexpr double windowSeconds = 2;
/// After a knock against the electrodes, the samples are too disturbed to analyse for this many seconds.
constexpr double secondsAfterKnock = 1.6;
constexpr int judgementsPerSecond = 5;
constexpr int enoughDoubts = 3;
/// Evidence() above which the electrodes count as put on. After that, a value above 1 is enough.
constexpr double convincing = 1.4;
constexpr double clear = 2; ///< Evidence() above which the signal very clearly comes from a head
/// The electrodes are on a head if Unevenness() exceeds `unevenAverage` for the average spectrum, and `unevenWindow`
/// for the latest spectrum. A value of 0.4 means that the power density of the strongest frequency band is 1.5 times
/// that of the weakest band.
constexpr double unevenAverage = 0.4;
constexpr double unevenWindow = 0.25;
constexpr double loudestNoise = 3; ///< maximum noise of unworn electrodes, in squared microvolts per hertz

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
    // If `evidence` alone is very clear, add a flat spectrum to the average. The signal's own spectrum would make the
    // headband still seem worn long after it is taken off.
    Shape shape = evidence > clear ? Shape() : MeasureShape();
    AddToAverage(shape);
    // A weak brain signal is detected by its uneven spectrum. A single spectrum can be uneven by chance, so the average
    // over several seconds must be uneven too.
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
