#include "WornCheck.h"

#include <algorithm>
#include <cmath>

namespace lorvex {

namespace {

constexpr double windowSeconds = 2;
constexpr double secondsAfterKnock = 1.6; ///< seconds after the last `shaken` until a knock has left the window
constexpr int judgementsPerSecond = 5;
constexpr int enoughDoubts = 3;
constexpr double convincing = 1.4; ///< evidence that unworn electrodes need to be detected as worn; worn ones need 1
constexpr double clear = 2; ///< evidence above which a signal is strong
constexpr double unevenAverage = 0.4; ///< smallest unevenness of the average that shows a worn headband
constexpr double unevenWindow = 0.25; ///< smallest unevenness that the latest window must have in addition
constexpr double loudestNoise = 3; ///< squared microvolts per hertz; stronger noise must come from a body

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
    // A single window isn't enough to distinguish a weak brain signal with slight muscle noise from electrode noise,
    // but an average is. Strong signals count as flat. Otherwise the average would delay the detection if the headband
    // is taken off after them.
    Shape shape = evidence > clear ? Shape() : MeasureShape();
    AddToAverage(shape);
    bool isUneven = average.Unevenness() > unevenAverage && shape.Unevenness() > unevenWindow;
    bool convinced = evidence > (doubts < enoughDoubts ? 1 : convincing) || isUneven;
    doubts = convinced ? 0 : std::min(doubts + 1, enoughDoubts);
    worn = doubts < enoughDoubts;
}

/// Returns more than 1 if the signal contains something that exists only on a head: brain rhythms, an alpha rhythm
/// within the noise of a tense jaw, or strong noise of a tense jaw.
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
    constexpr double sensorNoise = 0.15; ///< squared microvolts per hertz; hides the uneven spectrum of very weak noise
    auto level = [&](Spectrum::Band band) { return std::log(spectrum.Density({band}) + sensorNoise); };
    double high = level({72, 94});
    // The middle band starts above 33 Hz, because phones can cause interference there.
    return {level({8, 20}) - high, level({35, 44}) - high};
}

void WornCheck::AddToAverage(const Shape& shape) {
    constexpr int averagedSeconds = 7;
    averaged = std::min(averaged + 1, averagedSeconds * judgementsPerSecond);
    average.low += (shape.low - average.low) / averaged;
    average.middle += (shape.middle - average.middle) / averaged;
}

/// Resets the average to that of a flat spectrum with the weight of one second, so that a single window has little
/// effect.
void WornCheck::ResetAverage() {
    average = {};
    averaged = judgementsPerSecond;
}

} // namespace lorvex
