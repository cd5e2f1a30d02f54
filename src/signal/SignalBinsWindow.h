#pragma once

#include <cstddef>
#include <vector>

namespace signals {

/// Averages a band of the last spectra.
class SignalBinsWindow {
public:
    /// The band excludes `maxInputBinsI`.
    SignalBinsWindow(int windowSize, int minInputBinsI, int maxInputBinsI);

    void Reset();
    /// Returns false if the spectrum is shorter than the band. Throws if it ends within the band.
    bool Process(const std::vector<double>& binsData);
    double GetAvg() const;

private:
    const size_t windowSize;
    const int minInputBinsI;
    const int sumSize;
    std::vector<std::vector<double>> window; ///< ring buffer
    size_t next = 0;
};

/// Delays values by a fixed number of values. Returns the newest one until there are enough.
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
