#pragma once

#include "CalibrationBiasCompensation.h"
#include "Hemisphere.h"
#include "LevelTracker.h"

#include <array>
#include <deque>
#include <span>

namespace lorvex {

/// Calculates relaxation and attention from the alpha and beta rhythms of both hemispheres, relative to the user's
/// resting baseline.
class MindEstimator {
public:
    explicit MindEstimator(const Settings& settings);

    /// Returns the estimates for the latest analysis window of each hemisphere. Pass null for a hemisphere whose signal
    /// is missing or unusable. If both are null, returns the previous estimates.
    MindData Estimate(const std::array<const Hemisphere*, 2>& hemispheres);

    /// Sets relaxation and attention to 50, which is neutral. Call while the electrodes aren't on a head.
    void Reset();

    /// Discards the latest `windowCount` analysis windows, so that the baseline doesn't include them.
    void DiscardLatestHistory(int windowCount);

    /// Call while the electrodes of the hemisphere `side` are off the head. Their gain, which is how strongly they pick
    /// up the signal, may differ when they are put back on.
    void RestartGainMeasurement(int side);

    /// Measures the user's resting baseline from the latest `windowCount` analysis windows.
    void MeasureBaseline(int windowCount);

    /// If true, attention is computed from beta alone, not as the opposite of relaxation.
    bool independentAttention = false;
    bool useAlpha = true;
    bool useBeta = true;

private:
    struct WindowMeasurement {
        std::array<double, 2> alpha{};
        std::array<double, 2> beta{};
        std::array<double, 2> background{};
        std::array<bool, 2> clean{};
        /// Both ratios are averages over the hemispheres with a clean signal.
        double alphaBaselineRatio = 0;
        double betaBaselineRatio = 0;
    };
    struct Levels {
        LevelTracker alpha;
        LevelTracker beta;
    };
    struct ChangesFromBaseline {
        double relaxation;
        double attention;
    };

    void MeasureGain(const WindowMeasurement& window);
    void ComputeBaselineRatios(WindowMeasurement& window) const;
    void UpdateLevels(Levels& levels, const WindowMeasurement& window) const;
    void RefineRestingLevels();
    void MeasureRestingLevels(std::span<const Levels> course);
    void AddToRestingLevels(const Levels& now);
    ChangesFromBaseline ComputeChangesFromBaseline(double alpha, double beta) const;

    int windowsPerSecond;
    int instantEstimateWindowCount;
    LevelTracker::Parameters alphaParameters;
    LevelTracker::Parameters betaParameters;

    std::array<double, 2> baselineAlpha;
    std::array<double, 2> baselineBeta;
    std::array<double, 2> baselineBackground{};
    /// Strength of the signal from each hemisphere's electrodes, divided by the strength in the baseline.
    /// Hemisphere::Background() measures this strength.
    std::array<double, 2> gain{1, 1};
    /// Number of analysis windows from which `gain` was measured, for each hemisphere.
    std::array<int, 2> gainWindowCounts;
    double restingAlphaLevel = 0;
    double restingBetaLevel = 0;
    int restingWindowCount = 0; ///< number of analysis windows that the resting levels average
    /// Number of analysis windows still to be added to the resting levels. Only windows in which the user rests count.
    int restingRefinementWindowsLeft = 0;
    CalibrationBiasCompensation relaxationCompensation;
    CalibrationBiasCompensation attentionCompensation;

    Levels levels;
    std::deque<WindowMeasurement> history;
    static constexpr MindData neutral{50, 50, 50, 50};
    MindData lastEstimate = neutral;
};

} // namespace lorvex
