#pragma once

#include <complex>
#include <memory>
#include <vector>

struct fftw_plan_s;

namespace signals {

/// A Fourier transform whose length is a power of two. The results aren't scaled in either direction.
class FFT {
public:
    using Complex = std::complex<double>;

    /// The transform's length is `length`, rounded up to a power of two. Longer inputs are truncated.
    explicit FFT(int length);

    int SemplesCount() const { return count; }

    /// Returns the FFT of the input, or the inverse FFT if `canonic` is false.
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
