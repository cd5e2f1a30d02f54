#pragma once

#include "Spectrum.h"

namespace lorvex {

/// Detects whether the electrodes are worn. Hanging electrodes pick up hum, drift and white noise, and often look
/// calmer than any user. But no frequency band stands out of their noise.
class WornCheck {
public:
    /// Longest time until electrodes that came off without a knock are detected as unworn. It takes longer after a weak
    /// signal.
    static constexpr double delaySeconds = 2.6;

    WornCheck(int rate, int callsPerSecond);

    /// Number of samples that Add() needs.
    int Length() const { return spectrum.Length(); }

    /// Judges the latest samples. `shaken` reports a hard knock, which hides everything else, so IsWorn() keeps its
    /// value until the knock has left the samples.
    void Add(std::span<const double> samples, bool shaken);

    bool IsWorn() const { return worn; }

private:
    double Evidence() const;
    void ListenLonger(bool isEasyToHear);
    bool IsUneven() const;

    Spectrum spectrum;
    int betweenJudgements; ///< calls of Add() from one judgement to the next
    int whileShaken; ///< calls without a judgement after a knock
    int untilNext = 0;
    double lowOverHigh = 0; ///< averaged logarithm of the power ratio of 8-20 Hz to 72-94 Hz
    double middleOverHigh = 0; ///< averaged logarithm of the power ratio of 35-44 Hz to 72-94 Hz
    int doubts; ///< consecutive judgements that found no head
    bool worn = true; ///< true until the first judgements
};

} // namespace lorvex
