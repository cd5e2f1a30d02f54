#include "Spectra.h"

#include <algorithm>
#include <cmath>

namespace quintlib {

namespace {

constexpr int mostSamples = 1 << 24;
constexpr double largestSample = 1e100;
constexpr size_t waitingBytes = 64 << 20; ///< memory limit for unread spectra

} // namespace

Spectra::Spectra(int rate, int window, int perSecond)
    : rate(rate), window(window), perSecond(perSecond),
      usable(rate > 0 && window > 0 && window <= mostSamples && perSecond > 0), end(usable ? window : 0) {
    if (usable)
        own = std::make_unique<Shaped>(window);
}

void Spectra::SetBands(int upperBorder, bool perHertz) {
    this->upperBorder = upperBorder;
    this->perHertz = perHertz;
}

double Spectra::Accept(double sample) {
    if (std::isfinite(sample))
        lastGood = std::clamp(sample, -largestSample, largestSample);
    return lastGood;
}

void Spectra::Push(std::span<const double> values) {
    if (!usable)
        return;
    for (double value : values)
        samples.push_back(Accept(value));
}

void Spectra::Process() {
    if (!usable)
        return;
    size_t most = std::max<size_t>(1, waitingBytes / (sizeof(double) * (window / 2 + 1)));
    while (end <= samples.size()) {
        waiting.push_back(Measure({&samples[end - window], size_t(window)}, *own));
        if (waiting.size() > most) {
            waiting.pop_front();
            read -= std::min<size_t>(read, 1);
        }
        // Calculate the distance to the next window from the number of windows so far. With a constant distance,
        // rounding errors would add up if `rate` isn't a multiple of `perSecond`.
        auto before = sinceFirst * rate / perSecond;
        end += std::max<int64_t>(1, ++sinceFirst * rate / perSecond - before);
    }
    if (!waiting.empty())
        latest = waiting.back();
    if (end < size_t(window) + 1)
        return;
    size_t done = std::min(end - window, samples.size());
    samples.erase(samples.begin(), samples.begin() + done);
    end -= done;
}

void Spectra::Compute(std::span<const double> values) {
    if (values.empty() || values.size() > size_t(mostSamples) || rate <= 0)
        return;
    std::vector<double> clean(values.size());
    std::ranges::transform(values, clean.begin(), [](double value) {
        return std::isfinite(value) ? std::clamp(value, -largestSample, largestSample) : 0.0;
    });
    if (own && values.size() == size_t(window)) {
        latest = Measure(clean, *own);
        return;
    }
    Shaped shaped(int(values.size()));
    latest = Measure(clean, shaped);
}

Spectrum Spectra::Measure(std::span<const double> values, Shaped& shaped) const {
    if (!shaped.filled || shaped.shape != windowShape)
        native::ComputeWindowFunction(shaped.weights, windowShape);
    shaped.shape = windowShape;
    shaped.filled = true;
    auto input = shaped.transform.Input();
    for (size_t i = 0; i < values.size(); i++)
        input[i] = values[i] * shaped.weights[i];

    Spectrum spectrum;
    for (auto& bin : shaped.transform.Run()) {
        spectrum.bins.push_back(std::norm(bin));
        spectrum.total += spectrum.bins.back();
    }
    spectrum.waves = Bands(spectrum.bins, double(values.size()) / rate);
    if (!squared)
        std::ranges::transform(spectrum.bins, spectrum.bins.begin(), [](double power) { return std::sqrt(power); });
    return spectrum;
}

WavesSpectrumData Spectra::Bands(std::span<const double> powers, double binsPerHertz) const {
    double border = upperBorder > 30 ? upperBorder : rate / 2.0;
    std::array<double, 6> borders{0.5, 4, 8, 13, 30, std::max(30.0, border)};
    std::array<double, 5> bands{};
    double total = 0;
    for (int band = 0; band < 5; band++) {
        auto first = size_t(std::ceil(borders[band] * binsPerHertz));
        auto last = std::min(powers.size(), size_t(std::ceil(borders[band + 1] * binsPerHertz)));
        for (size_t i = first; i < last; i++)
            bands[band] += powers[i];
        double width = borders[band + 1] - borders[band];
        bands[band] *= coefficients[band] / (perHertz && width > 0 ? width : 1);
        total += bands[band];
    }
    auto share = [&](int band) { return total > 0 ? bands[band] / total : 0; };
    return {bands[0], bands[1], bands[2], bands[3], bands[4], share(0), share(1), share(2), share(3), share(4)};
}

void Spectra::DropRead() {
    waiting.erase(waiting.begin(), waiting.begin() + std::min(read, waiting.size()));
    read = 0;
}

void Spectra::Clear() {
    samples.clear();
    waiting.clear();
    latest = {};
    end = usable ? window : 0;
    sinceFirst = 0;
    read = 0;
}

} // namespace quintlib
