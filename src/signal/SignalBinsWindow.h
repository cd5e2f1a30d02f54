#pragma once

#include <cstddef>
#include <vector>

namespace signals {

/// A band of the last spectra, averaged.
class SignalBinsWindow {
public:
    /// The band goes up to `maxInputBinsI`, without it.
    SignalBinsWindow(int windowSize, int minInputBinsI, int maxInputBinsI);

    void Reset();
    /// False for a spectrum that is too short for the band. Throws for one that ends within it.
    bool Process(const std::vector<double>& binsData);
    double GetAvg() const;

private:
    const size_t windowSize;
    const int minInputBinsI;
    const int sumSize;
    std::vector<std::vector<double>> window; ///< the bands held, in a ring
    size_t next = 0;
};

/// Gives values back a fixed number of values later; until there are as many, the newest.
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
