#include "signal/Welch.h"

#include "signal/MathUtils.h"

#include <algorithm>

namespace signals {

Welch::Welch(int samplingFrequency, double minFreq, double maxFreq, int size)
    : fft(size), size(fft.SemplesCount()), step(this->size / 2), df(double(samplingFrequency) / this->size),
      hammingWindow(MathUtils::HammingWindow(this->size)) {
    CalcFreq(minFreq, maxFreq);
}

void Welch::CalcFreq(double minFreq, double maxFreq) {
    std::vector<double> all(std::max(step, 1));
    for (int i = 1; i < step; ++i) {
        all[i] = all[i - 1] + df;
        if (all[i] >= minFreq && all[i - 1] < minFreq) {
            lo = i;
        } else if (all[i] >= maxFreq) {
            hi = i;
            break;
        }
    }
    if (hi < lo)
        hi = step - 1;
    frequency = MathUtils::GetInterval(all, lo, hi);
}

std::vector<double> Welch::Run(const std::vector<double>& inp) {
    artifactsCount = 0;
    std::vector<double> sum(hi - lo), segment(size);
    int segments = 0;
    for (int start = 0; start < int(inp.size()) - size; start += step) {
        ++segments;
        auto first = inp.begin() + start;
        if (std::any_of(first, first + size, [](double value) { return value > max || value < min; })) {
            ++artifactsCount;
            continue;
        }
        std::transform(first, first + size, hammingWindow.begin(), segment.begin(), std::multiplies());
        auto spectrum = fft.CalcFFT(segment, true);
        for (int i = lo; i < hi; ++i)
            sum[i - lo] += std::abs(spectrum[i]);
    }
    return MathUtils::Div(sum, segments);
}

} // namespace signals
