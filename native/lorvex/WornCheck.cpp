#include "WornCheck.h"

#include <algorithm>
#include <cmath>

namespace lorvex {

namespace {

constexpr double windowSeconds = 2;
constexpr double secondsAfterKnock = 1.6; ///< it has left the samples by then, as it is told for a while
constexpr int judgementsPerSecond = 5;
constexpr int enoughDoubts = 3;
constexpr double convincing = 1.4; ///< evidence that ends a doubt; less is enough to stay without one
constexpr double clear = 2; ///< evidence: whoever gives more is easy to hear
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
    double evidence = Evidence();
    ListenLonger(evidence > clear);
    bool convinced = evidence > (doubts < enoughDoubts ? 1 : convincing) || IsUneven();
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

/// Quiet people whose face isn't quite relaxed hardly stand out of its noise within two seconds, but they do in the
/// average of many. People who are easy to hear have no part in that average: so it's noticed at once when they take
/// the headband off.
void WornCheck::ListenLonger(bool isEasyToHear) {
    constexpr double averagedJudgements = 7 * judgementsPerSecond;
    constexpr double sensorNoise = 0.1; ///< squared microvolt per hertz
    double high = spectrum.Density({{72, 94}}) + sensorNoise;
    auto follow = [&](double& average, Spectrum::Band band) {
        double now = isEasyToHear ? 0 : std::log((spectrum.Density({band}) + sensorNoise) / high);
        average += (now - average) / averagedJudgements;
    };
    follow(lowOverHigh, {8, 20});
    follow(middleOverHigh, {35, 44}); // a phone nearby may buzz at 33 Hz
}

/// Loose electrodes are equally noisy at all frequencies, a body isn't.
bool WornCheck::IsUneven() const {
    constexpr double halfAsMuchAgain = 0.4; ///< as a logarithm
    auto [least, most] = std::minmax({0.0, lowOverHigh, middleOverHigh});
    return most - least > halfAsMuchAgain;
}

} // namespace lorvex
