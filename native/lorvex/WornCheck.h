#pragma once

#include "Spectrum.h"

namespace lorvex {

/// Detects whether the electrodes are worn. Hanging electrodes pick up hum, drift and white noise, and often look
/// calmer than any user. But no frequency band stands out of their noise.
class WornCheck {
public:
    /// Longest time until electrodes that came off are detected as unworn. If they came off without a knock after a
    /// weak signal, it can take up to 12 s.
    static constexpr double delaySeconds = 2.6;

    WornCheck(int rate, int callsPerSecond);

    /// Number of samples that Add() needs.
    int Length() const { return spectrum.Length(); }

    /// Judges the latest samples. `shaken` reports a hard knock, which hides everything else, so IsWorn() keeps its
    /// value until the knock has left the samples.
    void Add(std::span<const double> samples, bool shaken);

    bool IsWorn() const { return worn; }

private:
    /// Natural logarithms of power densities relative to the density at 72 to 94 Hz. The noise of loose electrodes has
    /// a flat spectrum, so both are near zero. A body's signal is uneven.
    struct Shape {
        double low = 0; ///< density at 8 to 20 Hz
        double middle = 0; ///< density at 35 to 44 Hz

        /// Returns the largest difference between the three bands.
        double Unevenness() const;
    };

    double Evidence() const;
    Shape MeasureShape() const;
    void AddToAverage(const Shape& shape);
    void ResetAverage();

    Spectrum spectrum;
    int betweenJudgements; ///< calls of Add() from one judgement to the next
    int whileShaken; ///< calls without a judgement after a knock
    int untilNext = 0;
    Shape average; ///< over several seconds
    int averaged; ///< judgements in the average
    int doubts; ///< consecutive judgements that found no head
    bool worn = true; ///< true until the first judgements
};

} // namespace lorvex
