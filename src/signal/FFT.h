#pragma once

#include <complex>
#include <vector>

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
    const int count;
    std::vector<Complex> rotateCoefficiens; ///< half a turn forwards, then half a turn backwards
};

} // namespace signals
