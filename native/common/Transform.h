#pragma once

#include <complex>
#include <span>

struct fftw_plan_s;

namespace native {

/// Fourier transform of real samples. Works for any length, which is fixed for an object.
class Transform {
public:
    explicit Transform(int length);
    ~Transform();
    Transform(const Transform&) = delete;
    Transform& operator=(const Transform&) = delete;

    /// The buffer for the samples. Run() doesn't change it.
    std::span<double> Input() { return {input, size_t(length)}; }

    /// Returns length / 2 + 1 bins from 0 Hz on, without scaling. They are valid until the next call.
    std::span<const std::complex<double>> Run();

private:
    int length;
    double* input;
    std::complex<double>* output;
    fftw_plan_s* plan;
};

enum class Window { Rectangular, Hann, Hamming };

/// Computes the window's weight for each of `weights.size()` samples.
void FillWindow(std::span<double> weights, Window window);

} // namespace native
