#include "MindEstimator.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace lorvex {

namespace {

/// Baseline powers of the alpha and beta rhythms until the first calibration, in squared microvolts.
constexpr double typicalAlpha = 80;
constexpr double typicalBeta = 25;
/// Squared microvolts. Added to each measured power to keep the ratios of tiny powers stable.
constexpr double powerOffset = 1;
/// Squared microvolts per hertz. Added to the measured background noise to keep the ratios of tiny values stable.
constexpr double backgroundOffset = 0.01;
constexpr double betaWeight = 0.25; ///< in the relaxation value; the weight of alpha is 1
/// Maximum difference from `restingAlphaLevel` at which the user counts as resting. Levels are natural logarithms of
/// the power.
constexpr double maxRestingAlphaDeviation = 0.25;
/// Seconds of resting signal that are added to the resting levels after a calibration.
constexpr int restingRefinementSeconds = 5;
constexpr int historySeconds = 60;
/// After electrodes are put back on the head, the strength of their signal (the gain) is measured for this many
/// seconds. This is long enough for changes of the user's mood to average out.
constexpr int gainMeasurementSeconds = 180;
/// Highest ratio between the amounts of clean signal from the two hemispheres. Above this ratio, the baseline of the
/// hemisphere with more clean signal is used for both.
constexpr int maxCleanImbalanceRatio = 4;

/// Converts a change from the baseline to 0..100, where 50 means no change. Multiplies large changes by up to 2 first.
double SigmoidPercent(double change) {
    double steepness = 1 + std::min(change * change, 2.0) / 2;
    return 100 / (1 + std::exp(-change * steepness));
}

} // namespace

MindEstimator::MindEstimator(const Settings& settings)
    : windowsPerSecond(settings.lib.process_win_freq),
      instantEstimateWindowCount(std::clamp(settings.mental.n_sec_for_instant_estimation, 1, historySeconds) *
                                 windowsPerSecond) {
    double seconds = 1.0 / windowsPerSecond;
    double calm = std::max(1, settings.mental.n_sec_for_averaging);
    alphaParameters = {std::min(0.5, 11 * seconds), std::min(0.25, 0.16 * seconds / (calm * calm)),
                       std::min(0.1, 0.3 * seconds)};
    betaParameters = alphaParameters;
    betaParameters.weight = std::min(0.5, 9 * seconds);
    baselineAlpha.fill(typicalAlpha);
    baselineBeta.fill(typicalBeta);
    gainWindowCounts.fill(gainMeasurementSeconds * windowsPerSecond);
}

MindData MindEstimator::Estimate(const std::array<const Hemisphere*, 2>& hemispheres) {
    WindowMeasurement window;
    for (int i = 0; i < 2; i++) {
        window.clean[i] = hemispheres[i] != nullptr;
        if (!hemispheres[i])
            continue;
        window.alpha[i] = hemispheres[i]->ShortWindowAlpha() + powerOffset;
        window.beta[i] = hemispheres[i]->ShortWindowBeta() + powerOffset;
        window.background[i] = hemispheres[i]->Background() + backgroundOffset;
    }
    if (!window.clean[0] && !window.clean[1])
        return lastEstimate;

    MeasureGain(window);
    ComputeBaselineRatios(window);
    history.push_back(window);
    if (history.size() > size_t(historySeconds) * windowsPerSecond)
        history.pop_front();
    UpdateLevels(levels, window);

    RefineRestingLevels();

    double instantAlpha = 0;
    double instantBeta = 0;
    size_t count = std::min<size_t>(instantEstimateWindowCount, history.size());
    for (auto each = history.end() - count; each != history.end(); ++each) {
        instantAlpha += each->alphaBaselineRatio;
        instantBeta += each->betaBaselineRatio;
    }
    auto lately =
        ComputeChangesFromBaseline(levels.alpha.Level() - restingAlphaLevel, levels.beta.Level() - restingBetaLevel);
    auto now =
        ComputeChangesFromBaseline(std::log(instantAlpha / double(count)), std::log(instantBeta / double(count)));
    double seconds = 1.0 / windowsPerSecond;
    lastEstimate = {.RelAttention = SigmoidPercent(attentionCompensation.Apply(lately.attention, seconds)),
                    .RelRelaxation = SigmoidPercent(relaxationCompensation.Apply(lately.relaxation, seconds)),
                    .InstAttention = SigmoidPercent(now.attention),
                    .InstRelaxation = SigmoidPercent(now.relaxation)};
    return lastEstimate;
}

void MindEstimator::RestartGainMeasurement(int side) {
    // Keep a small weight for the previous gain, so that the first new measurement doesn't replace it at once.
    gainWindowCounts[side] = windowsPerSecond / 5;
}

void MindEstimator::Reset() {
    levels = Levels();
    lastEstimate = neutral;
}

void MindEstimator::DiscardLatestHistory(int windowCount) {
    history.erase(history.end() - std::min<size_t>(windowCount, history.size()), history.end());
}

void MindEstimator::RefineRestingLevels() {
    if (restingRefinementWindowsLeft == 0 ||
        std::abs(levels.alpha.Level() - restingAlphaLevel) > maxRestingAlphaDeviation)
        return;
    restingRefinementWindowsLeft--;
    AddToRestingLevels(levels);
}

/// First determines the median alpha level in the last sixth of `course`, the levels during a calibration. Then
/// averages only the levels measured while alpha was close to this median. At other times, the user may have been
/// tense, or may have opened their eyes.
void MindEstimator::MeasureRestingLevels(std::span<const Levels> course) {
    std::vector<double> end;
    for (auto& each : course.last((course.size() + 5) / 6))
        end.push_back(each.alpha.Level());
    auto middle = end.begin() + end.size() / 2;
    std::ranges::nth_element(end, middle);
    restingWindowCount = 0;
    for (auto& each : course) {
        if (std::abs(each.alpha.Level() - *middle) <= maxRestingAlphaDeviation)
            AddToRestingLevels(each);
    }
}

void MindEstimator::AddToRestingLevels(const Levels& now) {
    // The resting levels are weighted averages, in which the n-th window has the weight n.
    double share = 2.0 / (++restingWindowCount + 1);
    restingAlphaLevel += (now.alpha.Level() - restingAlphaLevel) * share;
    restingBetaLevel += (now.beta.Level() - restingBetaLevel) * share;
}

void MindEstimator::UpdateLevels(Levels& levels, const WindowMeasurement& window) const {
    // If only one hemisphere has a clean signal, the window has half the weight.
    double weight = window.clean[0] && window.clean[1] ? 1 : 0.5;
    auto parameters = alphaParameters;
    parameters.weight *= weight;
    levels.alpha.Add(window.alphaBaselineRatio, parameters);
    parameters.weight = betaParameters.weight * weight;
    levels.beta.Add(window.betaBaselineRatio, parameters);
}

/// Measures how strongly each hemisphere's electrodes pick up the signal (their gain). Stops after
/// `gainMeasurementSeconds` of clean signal, because a gain that keeps adapting would hide changes in the user's state.
void MindEstimator::MeasureGain(const WindowMeasurement& window) {
    for (int i = 0; i < 2; i++) {
        if (!window.clean[i] || gainWindowCounts[i] >= gainMeasurementSeconds * windowsPerSecond)
            continue;
        gainWindowCounts[i]++;
        gain[i] += (window.background[i] / baselineBackground[i] - gain[i]) / gainWindowCounts[i];
    }
}

void MindEstimator::ComputeBaselineRatios(WindowMeasurement& window) const {
    int sides = int(window.clean[0]) + int(window.clean[1]);
    window.alphaBaselineRatio = window.betaBaselineRatio = 0;
    for (int i = 0; i < 2; i++) {
        window.alphaBaselineRatio += window.alpha[i] / (baselineAlpha[i] * gain[i] * sides);
        window.betaBaselineRatio += window.beta[i] / (baselineBeta[i] * gain[i] * sides);
    }
}

void MindEstimator::MeasureBaseline(int windowCount) {
    auto first = history.end() - std::min<size_t>(windowCount, history.size());
    std::array<double, 2> alpha{};
    std::array<double, 2> beta{};
    std::array<double, 2> background{};
    std::array<int, 2> count{};
    for (auto each = first; each != history.end(); ++each) {
        for (int i = 0; i < 2; i++) {
            alpha[i] += each->alpha[i];
            beta[i] += each->beta[i];
            background[i] += each->background[i];
            count[i] += each->clean[i];
        }
    }
    for (int i = 0; i < 2; i++) {
        // If hemisphere `i` had a clean signal much less often than the other one, use the baseline of the other
        // hemisphere for both. `gain` then compensates for the different signal strengths of the two hemispheres.
        bool isKnown = count[i] * maxCleanImbalanceRatio >= count[1 - i];
        int from = isKnown ? i : 1 - i;
        if (!count[from])
            return;
        baselineAlpha[i] = alpha[from] / count[from];
        baselineBeta[i] = beta[from] / count[from];
        baselineBackground[i] = background[from] / count[from];
        gain[i] = count[i] ? background[i] / count[i] / baselineBackground[i] : 1;
        gainWindowCounts[i] = isKnown ? gainMeasurementSeconds * windowsPerSecond : count[i];
    }

    for (auto& each : history)
        ComputeBaselineRatios(each);
    levels = Levels();
    std::vector<Levels> course;
    for (auto each = first; each != history.end(); ++each) {
        UpdateLevels(levels, *each);
        course.push_back(levels);
    }
    MeasureRestingLevels(course);
    relaxationCompensation = attentionCompensation = CalibrationBiasCompensation();
    restingRefinementWindowsLeft = restingRefinementSeconds * windowsPerSecond;
}

MindEstimator::ChangesFromBaseline MindEstimator::ComputeChangesFromBaseline(double alpha, double beta) const {
    double relaxation = useAlpha ? alpha : 0;
    if (useBeta && !independentAttention)
        relaxation -= betaWeight * beta;
    return {relaxation, independentAttention ? (useBeta ? beta : 0) : -relaxation};
}

} // namespace lorvex
