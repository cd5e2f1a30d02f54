#include "SpectrumAnalyzer.h"

#include <algorithm>
#include <cmath>

namespace quintlib {

namespace {

constexpr int maxSampleCount = 1 << 24;
constexpr double maxAmplitude = 1e100;
constexpr size_t maxUnreadSpectraBytes = 64 << 20;

} // namespace

SpectrumAnalyzer::SpectrumAnalyzer(int rate, int windowLength, int windowsPerSecond)
    : rate(rate), windowLength(windowLength), windowsPerSecond(windowsPerSecond),
      hasValidSettings(rate > 0 && windowLength > 0 && windowLength <= maxSampleCount && windowsPerSecond > 0),
      nextWindowEnd(hasValidSettings ? windowLength : 0) {
    if (hasValidSettings)
        windowedTransform = std::make_unique<WindowedTransform>(windowLength);
}

void SpectrumAnalyzer::SetBandOptions(int gammaUpperBorderHertz, bool normalizeByBandwidth) {
    this->gammaUpperBorderHertz = gammaUpperBorderHertz;
    this->normalizeByBandwidth = normalizeByBandwidth;
}

double SpectrumAnalyzer::Sanitize(double sample) {
    if (std::isfinite(sample))
        lastValidSample = std::clamp(sample, -maxAmplitude, maxAmplitude);
    return lastValidSample;
}

void SpectrumAnalyzer::Push(std::span<const double> values) {
    if (!hasValidSettings)
        return;
    for (double value : values)
        samples.push_back(Sanitize(value));
}

void SpectrumAnalyzer::Process() {
    if (!hasValidSettings)
        return;
    size_t maxWaitingCount = std::max<size_t>(1, maxUnreadSpectraBytes / (sizeof(double) * (windowLength / 2 + 1)));
    while (nextWindowEnd <= samples.size()) {
        waiting.push_back(Measure({&samples[nextWindowEnd - windowLength], size_t(windowLength)}, *windowedTransform));
        if (waiting.size() > maxWaitingCount) {
            waiting.pop_front();
            readCount -= std::min<size_t>(readCount, 1);
        }
        // Calculate the distance to the next window from the number of windows so far. With a constant distance,
        // rounding errors would add up if `rate` isn't a multiple of `windowsPerSecond`.
        auto before = windowCount * rate / windowsPerSecond;
        nextWindowEnd += std::max<int64_t>(1, ++windowCount * rate / windowsPerSecond - before);
    }
    if (!waiting.empty())
        latest = waiting.back();
    size_t done = std::min(nextWindowEnd - windowLength, samples.size());
    samples.erase(samples.begin(), samples.begin() + done);
    nextWindowEnd -= done;
}

void SpectrumAnalyzer::Compute(std::span<const double> values) {
    if (values.empty() || values.size() > size_t(maxSampleCount) || rate <= 0)
        return;
    std::vector<double> clean(values.size());
    std::ranges::transform(values, clean.begin(), [](double value) {
        return std::isfinite(value) ? std::clamp(value, -maxAmplitude, maxAmplitude) : 0.0;
    });
    if (windowedTransform && values.size() == size_t(windowLength)) {
        latest = Measure(clean, *windowedTransform);
        return;
    }
    WindowedTransform windowed(int(values.size()));
    latest = Measure(clean, windowed);
}

Spectrum SpectrumAnalyzer::Measure(std::span<const double> values, WindowedTransform& windowed) const {
    if (windowed.function != windowFunction)
        native::ComputeWindowFunction(windowed.weights, windowFunction);
    windowed.function = windowFunction;
    auto input = windowed.transform.Input();
    for (size_t i = 0; i < values.size(); i++)
        input[i] = values[i] * windowed.weights[i];

    Spectrum spectrum;
    for (auto& bin : windowed.transform.Run()) {
        spectrum.bins.push_back(std::norm(bin));
        spectrum.total += spectrum.bins.back();
    }
    spectrum.waves = MeasureBandPowers(spectrum.bins, double(values.size()) / rate);
    if (!squaredMagnitudes)
        std::ranges::transform(spectrum.bins, spectrum.bins.begin(), [](double power) { return std::sqrt(power); });
    return spectrum;
}

WavesSpectrumData SpectrumAnalyzer::MeasureBandPowers(std::span<const double> powers, double binsPerHertz) const {
    double border = gammaUpperBorderHertz > 30 ? gammaUpperBorderHertz : rate / 2.0;
    std::array<double, 6> borders{0.5, 4, 8, 13, 30, std::max(30.0, border)};
    std::array<double, 5> bands{};
    double total = 0;
    for (int band = 0; band < 5; band++) {
        auto first = size_t(std::ceil(borders[band] * binsPerHertz));
        auto last = std::min(powers.size(), size_t(std::ceil(borders[band + 1] * binsPerHertz)));
        for (size_t i = first; i < last; i++)
            bands[band] += powers[i];
        double width = borders[band + 1] - borders[band];
        bands[band] *= bandWeights[band] / (normalizeByBandwidth && width > 0 ? width : 1);
        total += bands[band];
    }
    auto share = [&](int band) { return total > 0 ? bands[band] / total : 0; };
    return {bands[0], bands[1], bands[2], bands[3], bands[4], share(0), share(1), share(2), share(3), share(4)};
}

void SpectrumAnalyzer::RemoveReadSpectra() {
    waiting.erase(waiting.begin(), waiting.begin() + std::min(readCount, waiting.size()));
    readCount = 0;
}

void SpectrumAnalyzer::Clear() {
    samples.clear();
    waiting.clear();
    latest = {};
    nextWindowEnd = hasValidSettings ? windowLength : 0;
    windowCount = 0;
    readCount = 0;
}

} // namespace quintlib
