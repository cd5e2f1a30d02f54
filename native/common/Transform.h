#pragma once

#include <complex>
#include <span>

struct fftw_plan_s;

namespace native {

/// The Fourier transform of real samples, for one length of any size.
class Transform {
public:
    explicit Transform(int length);
    ~Transform();
    Transform(const Transform&) = delete;
    Transform& operator=(const Transform&) = delete;

    /// Where the samples go. They are kept by Run.
    std::span<double> Input() { return {input, size_t(length)}; }

    /// length / 2 + 1 bins from 0 Hz on, not divided by anything. They hold until the next call.
    std::span<const std::complex<double>> Run();

private:
    int length;
    double* input;
    std::complex<double>* output;
    fftw_plan_s* plan;
};

enum class Window { Rectangular, Hann, Hamming };

/// The window's weight for each of `weights.size()` samples.
void FillWindow(std::span<double> weights, Window window);

} // namespace native
