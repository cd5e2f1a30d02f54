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
constexpr double loudestNoise = 3; ///< squared microvolts per hertz; stronger noise comes from a body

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

/// Returns more than 1 if the signal has something that electrodes pick up only on a head: brain rhythms, alpha alone
/// beside the noise of a tense jaw, or the noise of that jaw.
double WornCheck::Evidence() const {
    double noise = spectrum.Density({{72, 94}});
    double brain = spectrum.Density({{8, 30}}) / std::clamp(2 * noise, 0.3, loudestNoise);
    double rhythm = spectrum.Density({{8, 12.5}}) / std::clamp(3.5 * noise, 0.3, 4.0);
    return std::max({brain, rhythm, noise / loudestNoise});
}

/// Averages the shape of the spectrum over seven seconds. Users with a weak brain signal and slightly tense muscles
/// can't be told from electrode noise in a single window. Strong signals reset the average, so that taking the headband
/// off is still detected quickly after them.
void WornCheck::ListenLonger(bool isEasyToHear) {
    constexpr double averagedJudgements = 7 * judgementsPerSecond;
    constexpr double sensorNoise = 0.1; ///< squared microvolts per hertz
    double high = spectrum.Density({{72, 94}}) + sensorNoise;
    auto follow = [&](double& average, Spectrum::Band band) {
        double now = isEasyToHear ? 0 : std::log((spectrum.Density({band}) + sensorNoise) / high);
        average += (now - average) / averagedJudgements;
    };
    follow(lowOverHigh, {8, 20});
    follow(middleOverHigh, {35, 44}); // above 33 Hz, where a phone nearby may interfere
}

/// Returns true if the spectrum isn't flat. The noise of loose electrodes is flat, the signal of a body isn't.
bool WornCheck::IsUneven() const {
    constexpr double halfAsMuchAgain = 0.4; ///< as a logarithm
    auto [least, most] = std::minmax({0.0, lowOverHigh, middleOverHigh});
    return most - least > halfAsMuchAgain;
}

} // namespace lorvex
