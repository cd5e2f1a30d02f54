#pragma once

#include "common/Transform.h"

#include <initializer_list>
#include <span>
#include <vector>

namespace lorvex {

/// Returns the sum of the squared magnitudes.
double SumOfPowers(std::span<const std::complex<double>> bins);

/// Spectrum of the latest samples. Subtracts their linear trend first, because dry electrodes drift by far more than
/// the brain's signal.
class Spectrum {
public:
    Spectrum(int rate, double seconds);

    /// Number of samples that Measure() needs.
    int Length() const { return int(level.size()); }

    void Measure(std::span<const double> samples);

    /// Samples of the last measurement without their linear trend.
    std::span<const double> Level() const { return level; }

    struct Band {
        double fromHertz;
        double toHertz;
    };
    /// Squared microvolts. Frequencies above half the sampling rate add nothing.
    double Power(Band band) const;
    /// Squared microvolts per hertz, averaged over all bands.
    double Density(std::initializer_list<Band> bands) const;

private:
    std::span<const std::complex<double>> Bins(Band band) const;

    std::vector<double> weights;
    std::vector<double> level;
    native::Transform transform;
    std::span<const std::complex<double>> bins; ///< of the last measurement
    double binsPerHertz;
};

} // namespace lorvex
