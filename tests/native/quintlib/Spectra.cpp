#include "quintlib.h"

#include <algorithm>
#include <cmath>
#include <complex>
#include <gtest/gtest.h>
#include <limits>
#include <numbers>
#include <random>
#include <vector>

using namespace quintlib;

namespace {

std::vector<double> Noise(int count) {
    std::mt19937 random(1);
    std::normal_distribution<> noise(0, 2e-6);
    std::vector<double> values(count);
    for (double& value : values)
        value = noise(random);
    return values;
}

double DirectMagnitude(const double* samples, int count, int bin) {
    std::complex<double> sum;
    for (int i = 0; i < count; i++)
        sum += samples[i] * std::polar(1.0, -2 * std::numbers::pi * (int64_t(bin) * i % count) / count);
    return std::abs(sum);
}

/// Pushes one packet. Returns the spectra that it completes.
std::vector<std::vector<double>> Cycle(void* math, const double* samples, int count) {
    SpectrumMathPushData(math, samples, count);
    SpectrumMathProcessData(math);
    uint32_t size = SpectrumMathReadSpectrumArrSize(math);
    std::vector<NativeRawSpectrumData> raw(size);
    SpectrumMathReadRawSpectrumInfoArr(math, raw.data(), &size);
    EXPECT_EQ(SpectrumMathReadSpectrumArrSize(math), size) << "reading must not remove spectra";
    std::vector<WavesSpectrumData> waves(size);
    SpectrumMathReadWavesSpectrumInfoArr(math, waves.data(), &size);
    SpectrumMathSetNewSampleSize(math);
    EXPECT_EQ(SpectrumMathReadSpectrumArrSize(math), 0u);
    std::vector<std::vector<double>> spectra;
    for (auto& each : raw) {
        spectra.emplace_back(each.AllBinsValues, each.AllBinsValues + each.AllBinsNums);
        SpectrumMathReleaseNativeArray(each.AllBinsValues);
    }
    for (auto& each : waves)
        EXPECT_NEAR(each.DeltaRel + each.ThetaRel + each.Alpha_Rel + each.BetaRel + each.GammaRel, 1, 1e-12);
    return spectra;
}

} // namespace

TEST(Spectra, AgreeWithADirectTransformForAnyWindow) {
    for (int window : {125, 500, 509, 1000}) {
        SCOPED_TRACE(window);
        auto samples = Noise(window);
        void* math = createSpectrumMath(250, window, 10);
        auto spectra = Cycle(math, samples.data(), window);
        ASSERT_EQ(spectra.size(), 1u);
        ASSERT_EQ(spectra[0].size(), size_t(window / 2 + 1));
        double largest = *std::ranges::max_element(spectra[0]);
        for (size_t bin = 0; bin < spectra[0].size(); bin++)
            EXPECT_NEAR(spectra[0][bin], DirectMagnitude(samples.data(), window, int(bin)), largest * 1e-9);
        freeSpectrumMath(math);
    }
}

TEST(Spectra, HaveTheRequestedRateForAnyPacketSize) {
    struct Case {
        int rate, window, perSecond, packet;
    };
    for (auto [rate, window, perSecond, packet] :
         {Case{500, 1000, 10, 50}, {1000, 2000, 10, 7}, {250, 500, 10, 4000}, {250, 500, 30, 1}, {250, 100, 3, 10}}) {
        SCOPED_TRACE(testing::Message() << rate << " " << perSecond << " " << packet);
        void* math = createSpectrumMath(rate, window, perSecond);
        SpectrumMathInitParams(math, 100, 1);
        EXPECT_EQ(SpectrumMathGetFFTBinsFor1Hz(math), double(window) / rate);
        auto samples = Noise(window + 20 * rate);
        std::vector<std::vector<double>> spectra;
        for (int sent = 0; sent < int(samples.size()); sent += packet) {
            int count = std::min(packet, int(samples.size()) - sent);
            for (auto& each : Cycle(math, &samples[sent], count))
                spectra.push_back(std::move(each));
        }
        ASSERT_EQ(spectra.size(), size_t(20 * perSecond + 1));
        int last = 20 * rate;
        EXPECT_NEAR(spectra.back()[1], DirectMagnitude(&samples[last], window, 1), 1e-12)
            << "the last spectrum is that of the newest samples";
        freeSpectrumMath(math);
    }
}

TEST(Spectra, AreValidAfterTheirObjectIsFreed) {
    auto samples = Noise(500);
    void* math = createSpectrumMath(250, 500, 10);
    SpectrumMathPushData(math, samples.data(), 500);
    SpectrumMathProcessData(math);
    NativeRawSpectrumData spectrum;
    SpectrumMathReadRawSpectrumInfo(math, &spectrum);
    SpectrumMathClearData(math);
    freeSpectrumMath(math);
    ASSERT_EQ(spectrum.AllBinsNums, 251);
    EXPECT_NEAR(spectrum.AllBinsValues[20], DirectMagnitude(samples.data(), 500, 20), 1e-12);
    SpectrumMathReleaseNativeArray(spectrum.AllBinsValues);
}

TEST(Spectra, InvalidInputGivesNoInvalidResults) {
    EXPECT_EQ(SpectrumMathReadSpectrumArrSize(nullptr), 0u);
    EXPECT_EQ(SpectrumMathGetFFTBinsFor1Hz(reinterpret_cast<void*>(77)), 0);
    SpectrumMathReleaseNativeArray(nullptr);
    for (auto [rate, window, perSecond] : {std::array{0, 0, 0}, {250, 0, 10}, {0, 500, 10}, {250, 500, 0}}) {
        void* math = createSpectrumMath(rate, window, perSecond);
        ASSERT_NE(math, nullptr);
        auto samples = Noise(2000);
        EXPECT_TRUE(Cycle(math, samples.data(), 2000).empty());
        freeSpectrumMath(math);
    }
    void* math = createSpectrumMath(250, 500, 10);
    auto samples = Noise(500);
    samples[3] = std::numeric_limits<double>::quiet_NaN();
    samples[300] = 1e308;
    auto spectra = Cycle(math, samples.data(), 500);
    ASSERT_EQ(spectra.size(), 1u);
    EXPECT_TRUE(std::ranges::all_of(spectra[0], [](double value) { return std::isfinite(value); }));
    freeSpectrumMath(math);
}
