#pragma once

#include "Spectrum.h"

namespace lorvex {

/// Detects whether the electrodes are on a head, because the noise of unworn electrodes could be mistaken for the
/// signal of a very relaxed user. This noise has a flat spectrum, unlike the signal of a body.
class WornCheck {
public:
    /// Removal of the headband is usually detected within this many seconds. Detection can take up to 12 s if the
    /// user's signal was weak and the headband was removed very gently.
    static constexpr double removalDetectionSeconds = 2.6;

    WornCheck(int rate, int callsPerSecond);

    /// Returns the number of samples that Add() needs.
    int Length() const { return spectrum.Length(); }

    /// Analyses the latest samples. Set `isMasked` if a hard knock against the electrodes hides all other signals.
    /// IsWorn() then keeps its value until the samples can be analysed again.
    void Add(std::span<const double> samples, bool isMasked);

    bool IsWorn() const { return worn; }

private:
    /// Compares the power densities of a spectrum in three frequency bands. If the electrodes aren't on a head, `low`
    /// and `middle` are near 0, because electrode noise has a flat spectrum. The spectrum of a body's signal is uneven.
    struct SpectrumShape {
        double low = 0; ///< ln(power density at 8 to 20 Hz / power density at 72 to 94 Hz)
        double middle = 0; ///< ln(power density at 35 to 44 Hz / power density at 72 to 94 Hz)

        /// Returns the natural logarithm of the ratio between the highest and the lowest power density of the three
        /// bands. Returns 0 if the spectrum is flat.
        double Unevenness() const;
    };

    double WornEvidence() const;
    SpectrumShape MeasureShape() const;
    void AddToAverage(const SpectrumShape& shape);
    void ResetAverage();

    Spectrum spectrum;
    int callsPerAnalysis; ///< number of Add() calls from one analysis to the next
    int callsSkippedWhenMasked; ///< number of Add() calls without an analysis after a knock against the electrodes
    int callsToSkip = 0; ///< number of Add() calls left to skip before the next analysis
    SpectrumShape averageShape; ///< over several seconds
    int averagedAnalysisCount;
    int unwornAnalysisCount; ///< number of consecutive analyses that detected no head
    bool worn = true; ///< also true before the first analysis
};

} // namespace lorvex
