#include "native_math/SpectrumMath.h"

#include "native_math/SpectrumLibraryBinding.h"
#include "native_math/SpectrumNativeLib.h"

#include <cmath>
#include <gtest/gtest.h>
#include <numbers>

using namespace native_math;

namespace {

/// The real library, except that it can report a wrong number of spectra. Counts released arrays and freed objects.
class CountingLibrary : public SpectrumLibraryBinding {
public:
    CountingLibrary() : SpectrumLibraryBinding("quintlib") { SpectrumNativeLib::Replace(this); }
    ~CountingLibrary() { SpectrumNativeLib::Replace(nullptr); }

    void SpectrumMathReadRawSpectrumInfoArr(void* math, NativeRawSpectrumData* spectra, uint32_t& size) override {
        size += std::min(0, more);
        SpectrumLibraryBinding::SpectrumMathReadRawSpectrumInfoArr(math, spectra, size);
        size += std::max(0, more);
    }
    void SpectrumMathReleaseNativeArray(double* bins) override {
        released++;
        SpectrumLibraryBinding::SpectrumMathReleaseNativeArray(bins);
    }
    void freeSpectrumMath(void* math) override {
        freed++;
        SpectrumLibraryBinding::freeSpectrumMath(math);
    }

    int more = 0;
    int released = 0;
    int freed = 0;
};

std::vector<double> Tone(int samples) {
    std::vector<double> tone(samples);
    for (int i = 0; i < samples; i++)
        tone[i] = std::sin(2 * std::numbers::pi * 10 * i / 250);
    return tone;
}

} // namespace

TEST(SpectrumMath, ReadsTheNewSpectraOfEachPacket) {
    SpectrumMath math(250, 500, 10);
    math.InitParams(100, true);
    EXPECT_EQ(math.GetFFTBinsFor1Hz(), 2);
    math.PushAndProcessData({});
    EXPECT_TRUE(math.ReadRawSpectrumInfoArr().empty());

    math.PushAndProcessData(Tone(550));
    auto spectra = math.ReadRawSpectrumInfoArr();
    ASSERT_EQ(spectra.size(), 3u);
    ASSERT_EQ(spectra[0].AllBinsValues.size(), 251u);
    EXPECT_NEAR(spectra[0].AllBinsValues[20], 250, 1e-6);
    auto waves = math.ReadWavesSpectrumInfoArr();
    ASSERT_EQ(waves.size(), 3u);
    EXPECT_NEAR(waves[2].Alpha_Rel, 1, 1e-9);
    math.SetNewSampleSize();
    EXPECT_TRUE(math.ReadRawSpectrumInfoArr().empty());
    math.Dispose();
}

TEST(SpectrumMath, ReleasesEveryArrayForAnyReportedCount) {
    CountingLibrary library;
    SpectrumMath math(250, 500, 10);
    math.PushAndProcessData(Tone(550));
    library.more = -1;
    EXPECT_EQ(math.ReadRawSpectrumInfoArr().size(), 2u);
    EXPECT_EQ(library.released, 2);
    library.more = 5;
    EXPECT_EQ(math.ReadRawSpectrumInfoArr().size(), 3u);
    EXPECT_EQ(library.released, 5);
    math.Dispose();
    math.Dispose();
    EXPECT_TRUE(math.IsDisposed());
    EXPECT_EQ(library.freed, 1);
}
