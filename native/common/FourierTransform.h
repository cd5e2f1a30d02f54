#pragma once

#include <complex>
#include <span>

struct fftw_plan_s;

namespace native {

/// Computes the Fourier transform of real samples. The number of samples is set in the constructor, and can be any
/// positive integer.
class FourierTransform {
public:
    explicit FourierTransform(int length);
    ~FourierTransform();
    FourierTransform(const FourierTransform&) = delete;
    FourierTransform& operator=(const FourierTransform&) = delete;

    /// Returns the buffer for the samples. Run() doesn't change it.
    std::span<double> Input() { return {input, size_t(length)}; }

    /// Transforms the samples. Returns length / 2 + 1 unscaled bins, starting at 0 Hz. They are valid until the next
    /// call.
    std::span<const std::complex<double>> Run();

private:
    int length;
    double* input;
    std::complex<double>* output;
    fftw_plan_s* plan;
};

enum class WindowFunction { Rectangular, Hann, Hamming };

/// Fills `weights` with the values of a window function. Multiply each sample by its weight before the transform.
void ComputeWindowFunction(std::span<double> weights, WindowFunction function);

} // namespace native
