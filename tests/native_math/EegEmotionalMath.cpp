#include "native_math/EegEmotionalMath.h"

#include "native_math/EmotionalLibraryBinding.h"
#include "native_math/EmotionalMathSDKApi.h"
#include "native_math/RawChannelsArrayMarshaller.h"

#include <cmath>
#include <gtest/gtest.h>
#include <memory>
#include <numbers>

using namespace native_math;

namespace {

constexpr MathLibSetting settings{250, 25, 1000, 4, true, true, 4, 0};
constexpr ArtifactDetectSetting artifacts{110, 70, 800000, 80000000, 4, true, true, false, 50};

/// The real library, except that tests can make some calls fail.
class FailingLibrary : public EmotionalLibraryBinding {
public:
    FailingLibrary() : EmotionalLibraryBinding("lorvex") { EmotionalMathSDKApi::Replace(this); }
    ~FailingLibrary() { EmotionalMathSDKApi::Replace(nullptr); }

    uint8_t freeMathLib(void* math, OpStatus& status) override {
        frees++;
        EmotionalLibraryBinding::freeMathLib(math, status);
        status.Success = status.Success && !failing;
        return 1;
    }
    uint8_t MathLibSetCallibrationLength(void* math, int length, OpStatus& status) override {
        EXPECT_EQ(length, 6);
        return Answer(status, EmotionalLibraryBinding::MathLibSetCallibrationLength(math, length, status));
    }
    uint8_t MathLibReadMentalDataArrSize(void*, int& size, OpStatus& status) override {
        size = 3;
        return Answer(status, 1);
    }
    uint8_t MathLibCalibrationFinished(void*, bool& result, OpStatus& status) override {
        result = true;
        return Answer(status, 1);
    }

    bool failing = false;
    int frees = 0;

private:
    uint8_t Answer(OpStatus& status, uint8_t result) {
        status = {!failing, 7, failing ? "not now" : ""};
        return result;
    }
};

} // namespace

TEST(EegEmotionalMath, EstimatesRelaxationAfterCalibration) {
    EegEmotionalMath math(settings, artifacts, {200, 200, 25}, {2, 4});
    math.SetPrioritySide(SideType::NONE);
    EXPECT_EQ(math.ReadAverageMentalData(3).RelRelaxation, 0);
    math.StartCalibration();
    int sample = 0;
    for (int packet = 0; packet < 17 * 25; packet++) {
        std::vector<RawChannels> pairs;
        for (int i = 0; i < 10; i++, sample++) {
            double value = 5e-5 * std::sin(2 * std::numbers::pi * 10 * sample / 250);
            pairs.push_back({value, -value});
        }
        math.PushData(pairs);
        math.ProcessDataArr();
    }
    EXPECT_TRUE(math.CalibrationFinished());
    EXPECT_EQ(math.GetCallibrationPercents(), 100);
    EXPECT_FALSE(math.IsArtifactedSequence());
    EXPECT_NEAR(math.ReadAverageMentalData(3).RelRelaxation, 50, 5);
    EXPECT_EQ(math.ReadMentalDataArr().size(), 17u * 25 - 99);
    EXPECT_TRUE(math.ReadMentalDataArr().empty());
    auto percents = math.ReadSpectralDataPercentsArr();
    ASSERT_FALSE(percents.empty());
    EXPECT_GT(percents.back().Alpha, 99);
}

TEST(EegEmotionalMath, ThrowsTheErrorMessageOfTheLibrary) {
    auto nonsense = settings;
    nonsense.sampling_rate = 0;
    try {
        EegEmotionalMath(nonsense, artifacts, {}, {});
        FAIL();
    } catch (const std::runtime_error& error) {
        EXPECT_STREQ(error.what(), "The sampling rate must be above zero");
    }
}

TEST(EegEmotionalMath, FailuresThrowAndTheObjectIsFreedOnce) {
    FailingLibrary library;
    library.failing = true;
    auto math = std::make_unique<EegEmotionalMath>(settings, artifacts, ShortArtifactDetectSetting{200, 200, 25},
                                                   MentalAndSpectralSetting{2, 4});
    EXPECT_THROW(math->CalibrationFinished(), std::runtime_error);
    EXPECT_EQ(math->ReadMentalDataArr().size(), 3u) << "only an error of the read itself throws";
    math->Dispose();
    EXPECT_TRUE(math->IsDisposed());
    math.reset();
    EXPECT_EQ(library.frees, 1);

    library.failing = false;
    math = std::make_unique<EegEmotionalMath>(settings, artifacts, ShortArtifactDetectSetting{200, 200, 25},
                                              MentalAndSpectralSetting{2, 4});
    math.reset();
    EXPECT_EQ(library.frees, 2);
}

TEST(EegEmotionalMath, PassesSamplesOfSeveralChannelsToTheLibrary) {
    auto& marshaller = RawChannelsArrayMarshaller::GetInstance("");
    std::vector<RawChannelsArray> samples{{{1, 2}}, {}, {{3, 4, 5}}};
    auto** table = static_cast<double**>(marshaller.MarshalManagedToNative(&samples));
    EXPECT_EQ(table[1], table[0] + 2);
    EXPECT_EQ(table[2], table[1]);
    EXPECT_EQ(table[2][2], 5);
    marshaller.CleanUpNativeData(table);

    samples.clear();
    EXPECT_EQ(marshaller.MarshalManagedToNative(&samples), nullptr);
    EegEmotionalMath math(settings, artifacts, {200, 200, 25}, {2, 4});
    EXPECT_NO_THROW(math.PushDataArr({}));
    EXPECT_NO_THROW(math.PushDataArr({{{1e-6, 2e-6, 3e-6, 4e-6}}}));
}
