#pragma once

#include <complex>
#include <memory>
#include <vector>

struct fftw_plan_s;

namespace signals {

/// Fourier transform whose length is a power of two. Neither direction scales the result.
class FFT {
public:
    using Complex = std::complex<double>;

    /// Rounds `length` up to a power of two. Longer inputs are truncated.
    explicit FFT(int length);

    int SemplesCount() const { return count; }

    /// `canonic` selects the forward transform.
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
