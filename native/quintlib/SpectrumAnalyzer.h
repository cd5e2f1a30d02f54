#pragma once

#include "common/FourierTransform.h"
#include "quintlib.h"

#include <array>
#include <deque>
#include <memory>
#include <span>
#include <vector>

namespace quintlib {

struct Spectrum {
    std::vector<double> bins;
    double total = 0;
    WavesSpectrumData waves;
};

/// Splits a stream of samples into overlapping windows, and keeps their spectra until they have been read.
class SpectrumAnalyzer {
public:
    SpectrumAnalyzer(int rate, int windowLength, int windowsPerSecond);

    void SetBandOptions(int gammaUpperBorderHertz, bool normalizeByBandwidth);
    void SetBandWeights(const std::array<double, 5>& values) { bandWeights = values; }
    void SetWindowFunction(native::WindowFunction function) { windowFunction = function; }
    void SetSquaredMagnitudes(bool on) { squaredMagnitudes = on; }
    double BinsPerHertz() const { return hasValidSettings ? double(windowLength) / rate : 0; }

    void Push(std::span<const double> samples);
    void Process();
    /// Computes the spectrum of `values`, which Latest() then returns. Ignores the samples passed to Push().
    void Compute(std::span<const double> values);

    const Spectrum& Latest() const { return latest; }
    const std::deque<Spectrum>& Waiting() const { return waiting; }
    /// Marks the first `count` waiting spectra as read, so that RemoveReadSpectra() removes them.
    void MarkRead(size_t count) { readCount = std::max(readCount, count); }
    void RemoveReadSpectra();
    void Clear();

private:
    struct WindowedTransform {
        explicit WindowedTransform(int length) : transform(length), weights(length, 1.0) {}
        native::FourierTransform transform;
        std::vector<double> weights;
        native::WindowFunction function = native::WindowFunction::Rectangular;
    };

    Spectrum Measure(std::span<const double> samples, WindowedTransform& windowed) const;
    WavesSpectrumData MeasureBandPowers(std::span<const double> powers, double binsPerHertz) const;
    double Sanitize(double sample);

    int rate;
    int windowLength;
    int windowsPerSecond;
    bool hasValidSettings;
    int gammaUpperBorderHertz = 0;
    bool normalizeByBandwidth = false;
    bool squaredMagnitudes = false;
    native::WindowFunction windowFunction = native::WindowFunction::Rectangular;
    std::array<double, 5> bandWeights{1, 1, 1, 1, 1};

    std::vector<double> samples; ///< pushed samples that the next windows need
    size_t nextWindowEnd = 0; ///< index in `samples`
    int64_t windowCount = 0; ///< since the start or the last Clear()
    double lastValidSample = 0;
    std::unique_ptr<WindowedTransform> windowedTransform;

    Spectrum latest;
    std::deque<Spectrum> waiting;
    size_t readCount = 0;
};

} // namespace quintlib
