#pragma once

#include "common/Transform.h"

#include <initializer_list>
#include <span>
#include <vector>

namespace lorvex {

/// Squared magnitudes, added up.
double SumOfPowers(std::span<const std::complex<double>> bins);

/// The spectrum of the latest samples. A straight line is taken off them first, because dry electrodes drift by far
/// more than a brain says.
class Spectrum {
public:
    Spectrum(int rate, double seconds);

    /// How many samples it looks at.
    int Length() const { return int(level.size()); }

    void Measure(std::span<const double> samples);

    /// The samples of the last measurement without their line.
    std::span<const double> Level() const { return level; }

    struct Band {
        double fromHertz;
        double toHertz;
    };
    /// Squared microvolt; what lies beyond the samples' reach counts as none.
    double Power(Band band) const;
    /// Squared microvolt per hertz over all of the bands.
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
