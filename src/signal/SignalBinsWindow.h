#pragma once

#include <cstddef>
#include <vector>

namespace signals {

/// Averages a frequency band over the latest spectra.
class SignalBinsWindow {
public:
    /// The band includes the bin `minInputBinsI` and excludes `maxInputBinsI`.
    SignalBinsWindow(int windowSize, int minInputBinsI, int maxInputBinsI);

    void Reset();
    /// Adds a spectrum, which must contain the whole band. If it is too short, the error depends on its number of bins:
    /// returns false if there are fewer bins than in the band, otherwise throws std::out_of_range.
    bool Process(const std::vector<double>& binsData);
    double GetAvg() const;

private:
    const size_t windowSize;
    const int minInputBinsI;
    const int sumSize;
    std::vector<std::vector<double>> window; ///< ring buffer with the band's bins of the latest spectra
    size_t next = 0;
};

/// A buffer that delays values by a fixed number of steps. Until it is full, it returns the newest value.
class DelayedDataBuffer {
public:
    explicit DelayedDataBuffer(int length) : buffer(length > 0 ? length : 1) {}

    void Add(double value);
    double GetDelayed() const;
    void ResetDelay();

private:
    std::vector<double> buffer;
    size_t cur = 0;
    bool filled = false;
};

} // namespace signals
