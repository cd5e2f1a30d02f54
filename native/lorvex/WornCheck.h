#pragma once

#include "Spectrum.h"

namespace lorvex {

/// Tells worn electrodes from hanging ones. Those pick up hum, drift and even noise, and often look calmer than any
/// person; but nothing stands out of that noise.
class WornCheck {
public:
    /// The longest that electrodes still count as worn after they came off quietly; people who are hard to hear aside.
    static constexpr double delaySeconds = 2.6;

    WornCheck(int rate, int callsPerSecond);

    /// How many samples it looks at.
    int Length() const { return spectrum.Length(); }

    /// The latest samples, and whether a hard knock shakes them: it hides everything else, so the last verdict stays.
    void Add(std::span<const double> samples, bool shaken);

    bool IsWorn() const { return worn; }

private:
    double Evidence() const;
    void ListenLonger(bool isEasyToHear);
    bool IsUneven() const;

    Spectrum spectrum;
    int betweenJudgements; ///< calls
    int whileShaken; ///< calls without a judgement after a knock
    int untilNext = 0;
    double lowOverHigh = 0; ///< how much stronger low frequencies are than high ones: a logarithm, averaged
    double middleOverHigh = 0; ///< the same for those between
    int doubts; ///< judgements in a row that found nobody
    bool worn = true; ///< until the first judgement
};

} // namespace lorvex
