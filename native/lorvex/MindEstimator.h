#pragma once

#include "BaselineCompensation.h"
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

    /// Returns the estimate for the newest window of each side. Pass null for a side that is missing or disturbed. If
    /// both are null, returns the previous estimate.
    MindData Estimate(const std::array<const Hemisphere*, 2>& hemispheres);

    /// Call while nobody wears the electrodes. Sets relaxation and attention to 50, which is neutral.
    void Reset();

    /// Discards the latest windows, so that no baseline includes them.
    void Forget(int windows);

    /// Call while a side isn't worn: its gain may differ after it is put back, so it is learned again.
    void ResetGain(int side);

    /// Measures the user's resting baseline from the latest `windows` windows.
    void SetBaseline(int windows);

    bool independent = false; ///< attention comes from beta alone, instead of being the opposite of relaxation
    bool useAlpha = true;
    bool useBeta = true;

private:
    struct Rhythms {
        std::array<double, 2> alpha{};
        std::array<double, 2> beta{};
        std::array<double, 2> background{};
        std::array<bool, 2> clean{};
        double relativeAlpha = 0; ///< average of the clean sides, 1 for the usual power; relativeBeta too
        double relativeBeta = 0;
    };
    struct Levels {
        LevelTracker alpha;
        LevelTracker beta;
    };
    struct Changes {
        double relaxation;
        double attention;
    };

    void Listen(const Rhythms& window);
    void Relate(Rhythms& window) const;
    void Follow(Levels& levels, const Rhythms& window) const;
    void SettleRest();
    void MeasureRest(std::span<const Levels> course);
    void JoinRest(const Levels& now);
    void StepBack();
    Changes Compare(double alpha, double beta) const;

    int perSecond;
    int instantWindows;
    LevelTracker::Habits alphaHabits;
    LevelTracker::Habits betaHabits;

    std::array<double, 2> usualAlpha;
    std::array<double, 2> usualBeta;
    std::array<double, 2> usualBackground{};
    std::array<double, 2> louder{1, 1}; ///< gain of each side: its background relative to usualBackground
    std::array<int, 2> listened; ///< windows that each side's gain was learned from
    double restAlpha = 0;
    double restBeta = 0;
    int restWindows = 0; ///< windows that restAlpha and restBeta were averaged from
    int settling = 0; ///< windows that may still refine the baseline
    BaselineCompensation calmer;
    BaselineCompensation keener;

    Levels levels;
    std::deque<Levels> before; ///< previous levels, to undo the start of an artifact that was detected later
    std::array<bool, 2> wasClean{};
    std::deque<Rhythms> history;
    static constexpr MindData atRest{50, 50, 50, 50};
    MindData last = atRest;
};

} // namespace lorvex
