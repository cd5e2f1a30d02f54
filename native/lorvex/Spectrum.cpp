#include "Spectrum.h"

#include <algorithm>
#include <bit>
#include <cmath>

namespace lorvex {

namespace {

/// The transform is fastest for powers of two. Its input is padded with zeros to this length.
int RoundUpToPowerOfTwo(size_t length) {
    return int(std::bit_ceil(length));
}

} // namespace

double SumOfPowers(std::span<const std::complex<double>> bins) {
    double sum = 0;
#pragma omp simd reduction(+ : sum)
    for (size_t i = 0; i < bins.size(); i++)
        sum += bins[i].real() * bins[i].real() + bins[i].imag() * bins[i].imag();
    return sum;
}

Spectrum::Spectrum(int rate, double seconds)
    : weights(std::max(4, int(std::lround(rate * seconds)))), detrendedSamples(weights.size()),
      transform(RoundUpToPowerOfTwo(detrendedSamples.size())), binsPerHertz(double(transform.Input().size()) / rate) {
    native::ComputeWindowFunction(weights, native::WindowFunction::Hann);
    // Scales the spectrum so that the squared magnitudes of its bins add up to the mean square of the signal. 0.375 is
    // the mean square of a Hann window.
    double scale = std::sqrt(2 / (0.375 * double(weights.size()) * double(transform.Input().size())));
    for (double& weight : weights)
        weight *= scale;
    std::ranges::fill(transform.Input(), 0.0);
}

void Spectrum::Measure(std::span<const double> samples) {
    auto length = double(detrendedSamples.size());
    double middle = (length - 1) / 2;
    double sum = 0;
    double tilt = 0;
#pragma omp simd reduction(+ : sum, tilt)
    for (int i = 0; i < Length(); i++) {
        sum += samples[i];
        tilt += samples[i] * i;
    }
    double slope = (tilt - sum * middle) * 12 / (length * (length * length - 1));
    double start = sum / length - slope * middle;
    auto input = transform.Input();
    for (int i = 0; i < Length(); i++) {
        detrendedSamples[i] = samples[i] - (start + slope * i);
        input[i] = detrendedSamples[i] * weights[i];
    }
    bins = transform.Run();
}

std::span<const std::complex<double>> Spectrum::Bins(FrequencyRange band) const {
    auto bin = [&](double hertz) { return std::min(bins.size(), size_t(hertz * binsPerHertz + 0.5)); };
    size_t first = bin(band.fromHertz);
    return bins.subspan(first, std::min(bins.size(), bin(band.toHertz) + 1) - first);
}

double Spectrum::Power(FrequencyRange band) const {
    return SumOfPowers(Bins(band));
}

double Spectrum::Density(std::initializer_list<FrequencyRange> bands) const {
    double power = 0;
    size_t count = 0;
    for (auto& band : bands) {
        power += Power(band);
        count += Bins(band).size();
    }
    return count ? power * binsPerHertz / double(count) : 0;
}

} // namespace lorvex
