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
    /// Adds a spectrum. Returns false if it is empty or has fewer bins than the frequency band. Throws
    /// std::out_of_range if it has enough bins, but ends before the band does.
    bool Process(const std::vector<double>& binsData);
    double GetAvg() const;

private:
    const size_t windowSize;
    const int minInputBinsI;
    const int sumSize;
    /// Ring buffer of the latest spectra. Each contains only `sumSize` bins, starting at index `minInputBinsI`.
    std::vector<std::vector<double>> window;
    size_t next = 0;
};

/// Delays a sequence of values: GetDelayed() returns the oldest of the last `length` values. Until `length` values have
/// been added, it returns the newest one.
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
