#pragma once

#include "common/Transform.h"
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
class Spectra {
public:
    Spectra(int rate, int window, int perSecond);

    void SetBands(int upperBorder, bool perHertz);
    void SetCoefficients(const std::array<double, 5>& values) { coefficients = values; }
    void SetWindow(native::WindowFunction shape) { windowShape = shape; }
    void SetSquared(bool on) { squared = on; }
    double BinsPerHertz() const { return usable ? double(window) / rate : 0; }

    void Push(std::span<const double> samples);
    void Process();
    /// Computes the spectrum of `values`, which Latest() then returns. Ignores the samples passed to Push().
    void Compute(std::span<const double> values);

    const Spectrum& Latest() const { return latest; }
    const std::deque<Spectrum>& Waiting() const { return waiting; }
    /// Marks the first `count` waiting spectra as read, so that DropRead() removes them.
    void MarkRead(size_t count) { read = std::max(read, count); }
    void DropRead();
    void Clear();

private:
    struct Shaped {
        explicit Shaped(int length) : transform(length), weights(length) {}
        native::Transform transform;
        std::vector<double> weights;
        native::WindowFunction shape = native::WindowFunction::Rectangular;
        bool filled = false;
    };

    Spectrum Measure(std::span<const double> samples, Shaped& shaped) const;
    WavesSpectrumData Bands(std::span<const double> powers, double binsPerHertz) const;
    double Accept(double sample);

    int rate;
    int window;
    int perSecond;
    bool usable;
    int upperBorder = 0;
    bool perHertz = false;
    bool squared = false;
    native::WindowFunction windowShape = native::WindowFunction::Rectangular;
    std::array<double, 5> coefficients{1, 1, 1, 1, 1};

    std::vector<double> samples; ///< pushed samples that the next windows need
    size_t end = 0; ///< index in `samples` at which the next window ends
    int64_t sinceFirst = 0; ///< number of windows processed since the start or the last Clear()
    double lastGood = 0;
    std::unique_ptr<Shaped> own;

    Spectrum latest;
    std::deque<Spectrum> waiting;
    size_t read = 0;
};

} // namespace quintlib
