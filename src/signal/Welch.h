#pragma once

#include "signal/FFT.h"

#include <vector>

namespace signals {

/// The average magnitude spectrum of a signal, over segments that overlap by half. Segments with an artifact are left
/// out of the sum, but not of the average.
class Welch {
public:
    static constexpr double max = 500'000; ///< beyond these a sample is an artifact
    static constexpr double min = -500'000;

    /// Segments get the next power of two of `size` samples; of the spectrum, `minFreq` to `maxFreq` is kept.
    Welch(int samplingFrequency, double minFreq, double maxFreq, int size);

    /// Not numbers when the signal is no longer than a segment.
    std::vector<double> Run(const std::vector<double>& inp);

    const std::vector<double>& Frequency() const { return frequency; } ///< hertz of each kept bin
    double Df() const { return df; } ///< hertz from one to the next
    int ArtifactsCount() const { return artifactsCount; } ///< segments that the last run left out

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
