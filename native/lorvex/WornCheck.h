#pragma once

#include "Spectrum.h"

namespace lorvex {

/// Detects whether the electrodes are worn. Electrodes that hang in the air pick up hum, drift and white noise. Their
/// signal often looks calmer than that of any user, but its spectrum is flat.
class WornCheck {
public:
    /// The longest time in seconds until electrodes that came off are detected as unworn. If they came off without a
    /// knock after a weak signal, it can take up to 12 s.
    static constexpr double delaySeconds = 2.6;

    WornCheck(int rate, int callsPerSecond);

    /// Returns the number of samples that Add() needs.
    int Length() const { return spectrum.Length(); }

    /// Analyses the latest samples. Set `shaken` after a hard knock, which hides all other signals: IsWorn() then keeps
    /// its value until the knock has left the samples.
    void Add(std::span<const double> samples, bool shaken);

    bool IsWorn() const { return worn; }

private:
    /// The shape of a spectrum, as natural logarithms of power densities relative to the density at 72 to 94 Hz. Both
    /// are near zero for the noise of loose electrodes, whose spectrum is flat. The spectrum of a body's signal is
    /// uneven.
    struct Shape {
        double low = 0; ///< density at 8 to 20 Hz
        double middle = 0; ///< density at 35 to 44 Hz

        /// Returns the largest difference between the three bands, including the one at 72 to 94 Hz.
        double Unevenness() const;
    };

    double Evidence() const;
    Shape MeasureShape() const;
    void AddToAverage(const Shape& shape);
    void ResetAverage();

    Spectrum spectrum;
    int betweenJudgements; ///< number of Add() calls from one analysis to the next
    int whileShaken; ///< number of Add() calls without an analysis after a knock
    int untilNext = 0;
    Shape average; ///< average shape over several seconds
    int averaged; ///< number of analyses in the average
    int doubts; ///< number of consecutive analyses that found no head
    bool worn = true; ///< true until the first analysis
};

} // namespace lorvex
