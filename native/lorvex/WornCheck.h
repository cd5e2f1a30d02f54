#pragma once

#include "Spectrum.h"

namespace lorvex {

/// Detects whether the electrodes are worn. Without this check, the noise of unworn electrodes could be mistaken for
/// the signal of a very relaxed user. This noise has a flat spectrum, but the spectrum of a body's signal is uneven.
class WornCheck {
public:
    /// Electrodes that came off are usually detected as unworn within this many seconds. It can take up to 12 s if the
    /// user's signal was weak and the electrodes came off without a knock.
    static constexpr double delaySeconds = 2.6;

    WornCheck(int rate, int callsPerSecond);

    /// Returns the number of samples that Add() needs.
    int Length() const { return spectrum.Length(); }

    /// Analyses the latest samples. Set `shaken` after a hard knock, which hides all other signals. IsWorn() then keeps
    /// its value until the samples no longer contain the knock.
    void Add(std::span<const double> samples, bool shaken);

    bool IsWorn() const { return worn; }

private:
    /// The shape of a spectrum, as natural logarithms of power densities relative to the density at 72 to 94 Hz. `low`
    /// and `middle` are near zero for loose electrodes, because their noise has a flat spectrum. The spectrum of a
    /// body's signal is uneven.
    struct Shape {
        double low = 0; ///< density at 8 to 20 Hz
        double middle = 0; ///< density at 35 to 44 Hz

        /// Returns the difference between the largest and the smallest of three values: `low`, `middle`, and 0 for the
        /// band at 72 to 94 Hz.
        double Unevenness() const;
    };

    double Evidence() const;
    Shape MeasureShape() const;
    void AddToAverage(const Shape& shape);
    void ResetAverage();

    Spectrum spectrum;
    int betweenJudgements; ///< number of Add() calls from one analysis to the next
    int skippedWhenShaken; ///< number of Add() calls without an analysis after a knock
    int callsToSkip = 0;
    Shape average; ///< average shape over several seconds
    int averaged; ///< number of analyses in the average
    int doubts; ///< number of consecutive analyses in which the electrodes seemed unworn
    bool worn = true; ///< electrodes count as worn until the first analysis
};

} // namespace lorvex
