#pragma once

#include "Allowance.h"
#include "LevelTracker.h"
#include "Side.h"

#include <array>
#include <deque>
#include <span>

namespace lorvex {

/// Turns the rhythms of both sides into relaxation and attention, measured against the person's own rest.
class MindEstimator {
public:
    explicit MindEstimator(const Settings& settings);

    /// What the sides' newest windows say; a side that is missing or disturbed is null. The last estimate holds when
    /// both are.
    MindData Estimate(const std::array<const Side*, 2>& sides);

    /// Nobody is there: neither relaxed nor attentive.
    void Reset();

    /// The latest windows won't be part of any rest.
    void Forget(int windows);

    /// A side hangs. Put back, it may hear the person louder or softer than before.
    void ListenAnew(int side);

    /// Takes the latest seconds as the person's rest.
    void TakeRest(int windows);

    bool independent = false; ///< attention is judged by its own rhythm, not as the opposite of relaxation
    bool useAlpha = true;
    bool useBeta = true;

private:
    struct Rhythms {
        std::array<double, 2> alpha{};
        std::array<double, 2> beta{};
        std::array<double, 2> background{};
        std::array<bool, 2> clean{};
        double relativeAlpha = 0; ///< both sides together, 1 for the usual power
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
    std::array<double, 2> louder{1, 1}; ///< times, than while rest was measured
    std::array<int, 2> listened; ///< for how many windows, since a side was put back
    double restAlpha = 0;
    double restBeta = 0;
    int restWindows = 0; ///< how many are behind these two
    int settling = 0; ///< how many may still join them
    Allowance calmer;
    Allowance keener;

    Levels levels;
    std::deque<Levels> before; ///< to take back what an artifact did before it was known as one
    std::array<bool, 2> wasClean{};
    std::deque<Rhythms> history;
    static constexpr MindData atRest{50, 50, 50, 50};
    MindData last = atRest;
};

} // namespace lorvex
