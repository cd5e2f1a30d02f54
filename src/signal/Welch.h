#pragma once

#include "signal/FFT.h"

#include <vector>

namespace signals {

/// Computes the average magnitude spectrum of a signal over segments that overlap by half. Segments with an artifact
/// are left out of the sum but still counted, which lowers the average.
class Welch {
public:
    /// Samples above `max` or below `min` are artifacts. Both limits are in the signal's unit.
    static constexpr double max = 500'000;
    static constexpr double min = -500'000;

    /// Rounds the segment length `size` up to a power of two. The spectrum covers `minFreq` to `maxFreq`.
    Welch(int samplingFrequency, double minFreq, double maxFreq, int size);

    /// Returns the spectrum of the signal. All its values are NaN if the signal isn't longer than a segment.
    std::vector<double> Run(const std::vector<double>& inp);

    const std::vector<double>& Frequency() const { return frequency; } ///< frequencies of the spectrum's bins in Hz
    double Df() const { return df; } ///< distance between bins in Hz
    int ArtifactsCount() const { return artifactsCount; } ///< number of segments with an artifact in the last run

private:
    void CalcFreq(double minFreq, double maxFreq);

    const FFT fft;
    const int size;
    const int step;
    const double df;
    const std::vector<double> hammingWindow;
    int lo = 0;
    int hi = 0;
    std::vector<double> frequency;
    int artifactsCount = 0;
};

} // namespace signals
