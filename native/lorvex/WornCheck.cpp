#include "WornCheck.h"

#include <algorithm>

namespace lorvex {

namespace {

constexpr double windowSeconds = 2;
constexpr double secondsAfterKnock = 1.6; ///< it has left the samples by then, as it is told for a while
constexpr int judgementsPerSecond = 5;
constexpr int enoughDoubts = 3;
constexpr double convincing = 1.4; ///< evidence that ends a doubt; less is enough to stay without one
constexpr double loudestNoise = 3; ///< squared microvolt per hertz: more comes from a body

} // namespace

WornCheck::WornCheck(int rate, int callsPerSecond)
    : spectrum(rate, windowSeconds), betweenJudgements(std::max(1, callsPerSecond / judgementsPerSecond)),
      whileShaken(int(secondsAfterKnock * callsPerSecond)), doubts(enoughDoubts) {}

void WornCheck::Add(std::span<const double> samples, bool shaken) {
    if (shaken)
        untilNext = whileShaken;
    if (untilNext-- > 0)
        return;
    untilNext = betweenJudgements - 1;
    spectrum.Measure(samples);
    bool convinced = Evidence() > (doubts < enoughDoubts ? 1 : convincing);
    doubts = convinced ? 0 : std::min(doubts + 1, enoughDoubts);
    worn = doubts < enoughDoubts;
}

/// Above 1 when something is there that electrodes alone don't pick up: a brain, its slow rhythm alone beside a tense
/// jaw, or that jaw.
double WornCheck::Evidence() const {
    double noise = spectrum.Density({{72, 94}});
    double brain = spectrum.Density({{8, 30}}) / std::clamp(2 * noise, 0.3, loudestNoise);
    double rhythm = spectrum.Density({{8, 12.5}}) / std::clamp(3.5 * noise, 0.3, 4.0);
    return std::max({brain, rhythm, noise / loudestNoise});
}

} // namespace lorvex
