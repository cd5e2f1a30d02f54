#pragma once

#include "native_math/SpectrumMath.h"
#include "signal/MathConfigs.h"

#include <memory>

namespace signals {

/// The spectrum library at work on one signal, and the band of it that counts.
class SpectrumBand {
public:
    SpectrumBand(const SpectrumMathConfig& config, const std::string& logTag);
    ~SpectrumBand();
    SpectrumBand(const SpectrumBand&) = delete;
    SpectrumBand& operator=(const SpectrumBand&) = delete;

    /// The spectra that this signal completed.
    std::vector<native_math::RawSpectrumData> Process(const std::vector<double>& samples);

    int MinBin() const { return minBinsI; }
    int MaxBin() const { return maxBinsI; }

private:
    native_math::SpectrumMath math;
    int minBinsI = 0;
    int maxBinsI = 0;
};

} // namespace signals
