#include "signal/FFT.h"

#include "signal/MathUtils.h"

#include <numbers>

namespace signals {

using Complex = FFT::Complex;

FFT::FFT(int length) : count(MathUtils::GetNextPow2(length)), rotateCoefficiens(count) {
    for (int k = 0; k < count / 2; ++k) {
        double angle = 2 * std::numbers::pi * k / count;
        rotateCoefficiens[k] = std::polar(1.0, -angle);
        rotateCoefficiens[count / 2 + k] = std::polar(1.0, angle);
    }
}

static void ReverseBits(std::vector<Complex>& x) {
    for (size_t i = 1, j = 0; i < x.size(); ++i) {
        size_t bit = x.size() / 2;
        for (; j & bit; bit /= 2)
            j ^= bit;
        j ^= bit;
        if (i < j)
            std::swap(x[i], x[j]);
    }
}

/// Written out: the library's product also looks for infinities.
static Complex Product(const Complex& a, const Complex& b) {
    return {a.real() * b.real() - a.imag() * b.imag(), a.real() * b.imag() + a.imag() * b.real()};
}

std::vector<Complex> FFT::BaseFFT(const std::vector<Complex>& input, bool canonic) const {
    auto x = MathUtils::CutAndZero(input, count);
    ReverseBits(x);
    const Complex* turns = rotateCoefficiens.data() + (canonic ? 0 : count / 2);
    for (int span = 1; span <= count / 2; span *= 2) {
        int stride = count / 2 / span;
        for (int group = 0; group < count; group += 2 * span)
            for (int d = 0; d < span; ++d) {
                auto& a = x[group + d];
                auto& b = x[group + span + d];
                auto turned = Product(b, turns[d * stride]);
                b = a - turned;
                a += turned;
            }
    }
    return x;
}

std::vector<Complex> FFT::CalcFFT(const std::vector<double>& inp, bool canonic) const {
    return BaseFFT({inp.begin(), inp.end()}, canonic);
}

} // namespace signals
