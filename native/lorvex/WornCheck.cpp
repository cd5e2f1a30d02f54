#include "WornCheck.h"

#include <algorithm>
#include <cmath>

namespace lorvex {

namespace {

constexpr double windowSeconds = 2;
constexpr double secondsAfterKnock = 1.6; ///< until a knock has left the window, after `shaken` was last true
constexpr int judgementsPerSecond = 5;
constexpr int enoughDoubts = 3;
constexpr double convincing = 1.4; ///< evidence that unworn electrodes need to count as worn again; worn ones need 1
constexpr double clear = 2; ///< evidence of a strong signal
constexpr double unevenAverage = 0.4; ///< unevenness of a worn headband's average: a natural logarithm of power ratios
constexpr double unevenWindow = 0.25; ///< the same for a single window, which fluctuates more
constexpr double loudestNoise = 3; ///< squared microvolts per hertz; stronger noise comes from a body

} // namespace

WornCheck::WornCheck(int rate, int callsPerSecond)
    : spectrum(rate, windowSeconds), betweenJudgements(std::max(1, callsPerSecond / judgementsPerSecond)),
      whileShaken(int(secondsAfterKnock * callsPerSecond)), doubts(enoughDoubts) {
    ResetAverage();
}

void WornCheck::Add(std::span<const double> samples, bool shaken) {
    if (shaken) {
        untilNext = whileShaken;
        ResetAverage(); // the headband may have been taken off
    }
    if (untilNext-- > 0)
        return;
    untilNext = betweenJudgements - 1;
    spectrum.Measure(samples);
    double evidence = Evidence();
    // A single window can't tell a weak brain signal beside slightly tense muscles from electrode noise, but an average
    // can. Strong signals count as flat, so that the average doesn't delay the detection after them.
    Shape shape = evidence > clear ? Shape() : MeasureShape();
    AddToAverage(shape);
    bool isUneven = average.Unevenness() > unevenAverage && shape.Unevenness() > unevenWindow;
    bool convinced = evidence > (doubts < enoughDoubts ? 1 : convincing) || isUneven;
    doubts = convinced ? 0 : std::min(doubts + 1, enoughDoubts);
    worn = doubts < enoughDoubts;
}

/// Returns more than 1 if the signal has something that electrodes pick up only on a head: brain rhythms, alpha alone
/// beside the noise of a tense jaw, or the noise of that jaw.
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
    constexpr double sensorNoise = 0.15; ///< squared microvolts per hertz; hides the slope of very weak noise
    auto level = [&](Spectrum::Band band) { return std::log(spectrum.Density({band}) + sensorNoise); };
    double high = level({72, 94});
    // The middle band begins above 33 Hz, where a phone nearby may interfere.
    return {level({8, 20}) - high, level({35, 44}) - high};
}

void WornCheck::AddToAverage(const Shape& shape) {
    constexpr int averagedSeconds = 7;
    averaged = std::min(averaged + 1, averagedSeconds * judgementsPerSecond);
    average.low += (shape.low - average.low) / averaged;
    average.middle += (shape.middle - average.middle) / averaged;
}

/// Starts a new average as if the spectrum had been flat for a second, because a single window can mislead.
void WornCheck::ResetAverage() {
    average = {};
    averaged = judgementsPerSecond;
}

} // namespace lorvex
