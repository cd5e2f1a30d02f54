#pragma once

#include "native_math/SpectrumMath.h"
#include "signal/MathConfigs.h"

#include <memory>

namespace signals {

/// Computes the spectra of one signal. In each spectrum, the configured frequency band lies between the indices
/// MinBin() and MaxBin().
class SpectrumCalculator {
public:
    SpectrumCalculator(const SpectrumMathConfig& config, const std::string& logTag);
    ~SpectrumCalculator();
    SpectrumCalculator(const SpectrumCalculator&) = delete;
    SpectrumCalculator& operator=(const SpectrumCalculator&) = delete;

    /// Adds the samples, and returns the spectra that they completed.
    std::vector<native_math::RawSpectrumData> Process(const std::vector<double>& samples);

    int MinBin() const { return minBinsI; }
    int MaxBin() const { return maxBinsI; }

private:
    native_math::SpectrumMath math;
    int minBinsI = 0;
    int maxBinsI = 0;
};

} // namespace signals
