#pragma once

#include "signal/FFT.h"

#include <vector>

namespace signals {

/// Computes the average magnitude spectrum of a signal, over segments that overlap by half. Segments with an artifact
/// add nothing to the sum, but count for the average.
class Welch {
public:
    static constexpr double max = 500'000; ///< samples outside min..max are artifacts
    static constexpr double min = -500'000;

    /// Rounds the segment length `size` up to a power of two. Keeps the spectrum from `minFreq` to `maxFreq`.
    Welch(int samplingFrequency, double minFreq, double maxFreq, int size);

    /// Returns NaN values if the signal isn't longer than a segment.
    std::vector<double> Run(const std::vector<double>& inp);

    const std::vector<double>& Frequency() const { return frequency; } ///< of each bin, in Hz
    double Df() const { return df; } ///< distance between bins in Hz
    int ArtifactsCount() const { return artifactsCount; } ///< segments with an artifact in the last run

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
