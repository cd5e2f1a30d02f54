#pragma once

#include "common/FourierTransform.h"

#include <initializer_list>
#include <span>
#include <vector>

namespace lorvex {

/// Returns the sum of the squared magnitudes.
double SumOfPowers(std::span<const std::complex<double>> bins);

/// Computes the spectrum of a signal. First removes its linear trend, because the drift of dry electrodes is much
/// stronger than the brain's signal.
class Spectrum {
public:
    Spectrum(int rate, double seconds);

    /// Returns the number of samples that Measure() needs.
    int Length() const { return int(detrendedSamples.size()); }

    void Measure(std::span<const double> samples);

    /// Returns the samples of the last Measure() call, without their linear trend.
    std::span<const double> DetrendedSamples() const { return detrendedSamples; }

    struct FrequencyRange {
        double fromHertz;
        double toHertz;
    };
    /// Returns the power of a band in squared microvolts. Ignores the part of the band above half the sampling rate.
    double Power(FrequencyRange band) const;
    /// Returns the power density in squared microvolts per hertz, averaged over the bands.
    double Density(std::initializer_list<FrequencyRange> bands) const;

private:
    std::span<const std::complex<double>> Bins(FrequencyRange band) const;

    std::vector<double> weights;
    std::vector<double> detrendedSamples;
    native::FourierTransform transform;
    std::span<const std::complex<double>> bins; ///< spectrum of the last measurement
    double binsPerHertz;
};

} // namespace lorvex
