#pragma once

#include <complex>
#include <memory>
#include <vector>

struct fftw_plan_s;

namespace signals {

/// The Fourier transform of a length that is a power of two. Neither direction scales.
class FFT {
public:
    using Complex = std::complex<double>;

    /// For inputs of at most `length`.
    explicit FFT(int length);

    int SemplesCount() const { return count; }

    /// `canonic`: forwards.
    std::vector<Complex> CalcFFT(const std::vector<double>& inp, bool canonic) const;
    std::vector<Complex> BaseFFT(const std::vector<Complex>& input, bool canonic) const;

private:
    struct Release {
        void operator()(fftw_plan_s* plan) const;
    };
    using Plan = std::unique_ptr<fftw_plan_s, Release>;

    Plan MakePlan(int direction) const;

    const int count;
    const Plan forwards;
    const Plan backwards;
};

} // namespace signals
