#include "Filter.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <complex>
#include <numbers>
#include <stdexcept>

namespace filters {

namespace {

using Complex = std::complex<double>;

constexpr int order = 8; ///< filter order; band filters have half of this order at each edge
constexpr double lowerHalfBandwidthHertz = 5; ///< from the lower edge to the middle of a band
constexpr double maxAmplitude = 1e100;

struct PoleZeroPair {
    Complex pole;
    Complex zero;
};

/// Maps a point of the s-plane to the z-plane.
Complex BilinearTransform(Complex s) {
    return (1.0 + s) / (1.0 - s);
}

double Prewarp(double hertz, double rate) {
    return std::tan(std::numbers::pi * hertz / rate);
}

/// Returns the poles in the upper half-plane of a Butterworth low-pass with a cutoff frequency of 1.
std::vector<Complex> PrototypePoles(int order) {
    std::vector<Complex> poles;
    for (int i = 0; i < order / 2; i++)
        poles.push_back(std::polar(1.0, std::numbers::pi * (0.5 + (2 * i + 1) / (2.0 * order))));
    return poles;
}

std::vector<PoleZeroPair> BandPoles(const FilterParam& param) {
    double rate = param.samplingFreq;
    double middle = Prewarp(param.cutoffFreq, rate);
    double low = Prewarp(std::max(param.cutoffFreq - lowerHalfBandwidthHertz, param.cutoffFreq / 2), rate);
    // Choose the upper edge so that `middle` is the geometric mean of both edges. `high` needs no range check: it is a
    // prewarped frequency, and every finite one corresponds to a real frequency below half the sampling rate.
    double high = middle * middle / low;
    bool stop = param.type == FilterType::FtBandStop;
    std::vector<PoleZeroPair> poles;
    for (Complex pole : PrototypePoles(order / 2)) {
        Complex half = (stop ? 1.0 / pole : pole) * (high - low) / 2.0;
        Complex root = std::sqrt(half * half - middle * middle);
        Complex zero = stop ? BilinearTransform({0, middle}) : Complex(1);
        poles.push_back({BilinearTransform(half + root), zero});
        poles.push_back({BilinearTransform(half - root), stop ? zero : Complex(-1)});
    }
    return poles;
}

std::vector<PoleZeroPair> HighLowPassPoles(const FilterParam& param) {
    double border = Prewarp(param.cutoffFreq, param.samplingFreq);
    bool high = param.type == FilterType::FtHP;
    std::vector<PoleZeroPair> poles;
    for (Complex pole : PrototypePoles(order))
        poles.push_back({BilinearTransform(high ? border / pole : border * pole), high ? 1 : -1});
    return poles;
}

} // namespace

std::vector<Filter::Section> DesignSections(const FilterParam& param) {
    if (param.type == FilterType::FtNone)
        return {};
    bool band = param.type == FilterType::FtBandStop || param.type == FilterType::FtBandPass;
    if (param.type > FilterType::FtNone || param.samplingFreq <= 0 || !(param.cutoffFreq > 0) ||
        param.cutoffFreq >= param.samplingFreq / 2.0)
        throw std::invalid_argument(
            "unknown filter type, or a frequency that isn't between 0 and half the sampling rate");

    // Scale the filter so that its gain is exactly 1 at this angular frequency.
    double angle = param.type == FilterType::FtHP         ? std::numbers::pi
                   : param.type == FilterType::FtBandPass ? 2 * std::atan(Prewarp(param.cutoffFreq, param.samplingFreq))
                                                          : 0;
    Complex z = std::polar(1.0, angle);
    std::vector<Filter::Section> sections;
    for (auto& pair : band ? BandPoles(param) : HighLowPassPoles(param)) {
        Filter::Section section{1, -2 * pair.zero.real(), std::norm(pair.zero), -2 * pair.pole.real(),
                                std::norm(pair.pole)};
        Complex above = section.b0 * z * z + section.b1 * z + section.b2;
        Complex below = z * z + section.a1 * z + section.a2;
        double gain = std::abs(below / above);
        section.b0 *= gain;
        section.b1 *= gain;
        section.b2 *= gain;
        sections.push_back(section);
    }
    return sections;
}

Filter::Filter(const FilterParam& param) {
    static std::atomic<int> lastId = 0;
    id = ++lastId;
    Set(param);
}

void Filter::Set(const FilterParam& param) {
    auto designed = DesignSections(param);
    std::lock_guard lock(mutex);
    sections = std::move(designed);
    started = false;
}

void Filter::Reset() {
    std::lock_guard lock(mutex);
    started = false;
}

double Filter::Section::SetSteadyState(double value) {
    double result = value * (b0 + b1 + b2) / (1 + a1 + a2);
    second = b2 * value - a2 * result;
    first = b1 * value - a1 * result + second;
    return result;
}

double Filter::Section::Run(double value) {
    double result = b0 * value + first;
    first = b1 * value - a1 * result + second;
    second = b2 * value - a2 * result;
    return result;
}

double Filter::Run(double value) {
    std::lock_guard lock(mutex);
    // Replace NaN and infinity with the last valid sample, because they would make all later results invalid.
    if (std::isfinite(value))
        lastValidSample = std::clamp(value, -maxAmplitude, maxAmplitude);
    value = lastValidSample;
    if (!started) {
        started = true;
        double settled = value;
        for (auto& section : sections)
            settled = section.SetSteadyState(settled);
    }
    for (auto& section : sections)
        value = section.Run(value);
    return value;
}

std::span<const FilterParam> PreinstalledFilters() {
    static const auto table = [] {
        std::vector<FilterParam> table;
        for (int rate : {125, 250, 500, 1000, 2000, 4000, 8000, 16000, 32000, 64000}) {
            auto add = [&](FilterType type, std::initializer_list<double> frequencies) {
                for (double frequency : frequencies) {
                    if (frequency < rate / 2.0)
                        table.push_back({type, rate, frequency});
                }
            };
            add(FilterType::FtBandStop, {50, 60});
            add(FilterType::FtHP, {4, 10, 30});
            add(FilterType::FtLP, {30, 40, 100, 200, 400});
        }
        return table;
    }();
    return table;
}

} // namespace filters
