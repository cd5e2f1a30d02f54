#include "SignalHost.h"

#include "signal/AvenorMathProvider.h"
#include "signal/EegCalibration.h"
#include "signal/MathUtils.h"
#include "signal/SignalMathConfigurator.h"

namespace signals {

using records::EegAlgResultType;

struct CalibrationHost : ICalibrationHost {
    std::optional<records::Methodology> SelectedMethodology() const override { return std::nullopt; }
    records::EDeviceType CurrentDeviceType() const override { return records::EDeviceType::LEVeltra; }
    int DeviceFreq() const override { return 250; }
    void UpdateEmgTrigger() override {}
    void StartSignalFor(const std::vector<records::MethodType>&, int) override {}
    void StartSignalForDeviceTest() override {}
    void StopSignalForDeviceTest() override {}
};

class EegCalibrationTest : public testing::Test {
protected:
    void SetUp() override { engine::Clock::Get().SetManual(true); }
    void TearDown() override { engine::Clock::Get().SetManual(false); }

    /// Sends packets of ten samples that contain a rhythm around 10 Hz on top of a flat spectrum.
    void Play(double seconds, double alpha) {
        for (int i = 0; i < int(seconds * 25 + 0.5); ++i) {
            auto packet = Sine(10, alpha, 10, time);
            auto add = [&](double hertz, double strength) {
                auto other = Sine(hertz, strength, 10, time);
                std::ranges::transform(packet, other, packet.begin(), std::plus());
            };
            add(9, alpha / 2);
            add(11, alpha / 2);
            for (double hertz = 4.5; hertz < 30; hertz += 1)
                add(hertz, 1);
            time += 10;
            engine::Clock::Get().Advance(0.04);
            calibration.ProcessSignalPack(packet);
            calibration.TimerTick(0.04f);
        }
    }

    SignalHost host;
    CalibrationHost calibrationHost;
    EegCalibration calibration{host, calibrationHost};
    int time = 0;
};

TEST_F(EegCalibrationTest, ArtifactAlsoRemovesTheHalfSecondBeforeIt) {
    calibration.StartClose(30, 45);
    Play(4, 5);
    EXPECT_EQ(calibration.LastClose().size(), 1000u);
    host.artifact = true;
    Play(1, 5);
    EXPECT_EQ(calibration.LastClose().size(), 875u);
    host.artifact = false;
    Play(0.2, 5);
    EXPECT_EQ(calibration.LastClose().size(), 875u) << "the artifact status turns off with a delay";
    Play(0.4, 5);
    EXPECT_GT(calibration.LastClose().size(), 900u);
    EXPECT_NEAR(calibration.Progress(), 5.6 / 30, 0.001);
    host.artifact = true;
    Play(1, 5);
    host.artifact = false;
    for (int attempt = 0; attempt < 2; ++attempt) {
        calibration.StartOpen(15, 30);
        Play(1, 5);
        EXPECT_EQ(calibration.LastOpen().size(), 250u) << "each start clears the previous recording";
    }
}

TEST_F(EegCalibrationTest, ReportsLongArtifactsAndTimeouts) {
    int bigArtifacts = 0, complete = 0, late = 0;
    calibration.OnFoundedBigArtifacts.Add(engine::Callback<>([&] {
        ++bigArtifacts;
        calibration.StopActiveStage();
    }));
    calibration.OnCurrentStageComplete.Add(engine::Callback<>([&] { ++complete; }));
    calibration.OnTimeOut.Add(engine::Callback<>([&] {
        ++late;
        calibration.StopActiveStage();
    }));
    host.contact = false;
    calibration.StartClose(30, 45);
    Play(14.8, 5);
    EXPECT_EQ(bigArtifacts, 0);
    Play(0.4, 5);
    EXPECT_EQ(bigArtifacts, 1);
    EXPECT_EQ(complete, 0);
    host.contact = true;
    calibration.StartOpen(15, 30);
    host.contact = false;
    Play(1, 5);
    host.contact = true;
    Play(14.2, 5);
    EXPECT_EQ(bigArtifacts, 1);
    EXPECT_EQ(complete, 1);
    calibration.StartOpen(40, 30);
    Play(31, 5);
    EXPECT_EQ(late, 1);
    EXPECT_THROW(calibration.StartCalculate(EegAlgResultType::CALIBRATION), std::logic_error);
    EXPECT_FALSE(calibration.IsComplete());
}

TEST_F(EegCalibrationTest, ArtifactStatusCanBeBlockedOrProlonged) {
    ArtifactDelayedStatus status(100, 100);
    status.DenyArtifactEnabling();
    EXPECT_FALSE(status.Process(true));
    status.AllowArtifactEnabling();
    EXPECT_TRUE(status.Process(true));
    auto& clock = engine::Clock::Get();
    for (int i = 0; i < 5; ++i) {
        status.DenyArtifactDisabling();
        clock.Advance(0.19);
        EXPECT_TRUE(status.Process(false));
    }
    clock.SetUnixMilliseconds(clock.UnixMilliseconds() - 3'600'000); // system time changes must have no effect
    clock.Advance(0.02);
    EXPECT_FALSE(status.Process(false));
}

TEST_F(EegCalibrationTest, MuscleThresholdDependsOnTheSelectedDifficultyLevels) {
    EXPECT_EQ(calibration.GetSelectedEmgTriggerCbMultiplier(), 1);
    calibration.SetEmgTriggersLevels(records::EDifficultyLevel::HARD, records::EDifficultyLevel::MEDIUM);
    EXPECT_EQ(calibration.GetSelectedEmgTriggerCbMultiplier(), 1.25);
    EXPECT_EQ(calibration.GetSelectedEmgTriggerValue(), 0.05) << "no level configures a value, so the default applies";
}

/// Tests all steps from the recordings to a live value in the user's individual frequency band.
TEST_F(EegCalibrationTest, CalibrationFindsTheAlphaRhythmThatTheValueMeasures) {
    calibration.StartClose(30, 45);
    Play(30, 10);
    calibration.StartOpen(15, 30);
    Play(15, 0.5);
    EXPECT_EQ(calibration.LastOpen().size(), 3750u);

    auto config = calibration.Config();
    IndividualAlphaCalculator calculator(config, std::nullopt, 250);
    calculator.Compute(calibration.LastClose(), calibration.LastOpen());
    EXPECT_NEAR(calculator.IAPF, 10, 0.2);
    EXPECT_NEAR(calculator.clamped.TF, 9, 1);
    EXPECT_NEAR(calculator.clamped.BF, 11, 1);
    EXPECT_GT(calculator.unclamped.BF - calculator.unclamped.TF, 2);
    EXPECT_TRUE(calculator.ValidateResults());
    IndividualAlphaCalculator closed(config, records::EegCalibrationAddConfig{}, 250);
    closed.Compute(calibration.LastClose(), calibration.LastOpen());
    EXPECT_GT(closed.unclamped.Alpha1Pwr, calculator.unclamped.Alpha1Pwr)
        << "the alpha rhythm is stronger with closed eyes";
    calibration.FillResults(EegAlgResultType::CALIBRATION, config, calculator, 250, 25, 0.05);
    EXPECT_TRUE(calibration.HasResult());
    EXPECT_EQ(calibration.ResultData().MethodType, records::MethodType::EEG_NEURO_ALPHA);

    AvenorMathProvider provider(host);
    std::vector<double> values;
    provider.dataReceived.Add(
        engine::Callback<const std::vector<double>&>([&](auto& pack) { values.push_back(pack.back()); }));
    provider.Init(records::MethodType::EEG_NEURO_ALPHA,
                  SignalMathConfigurator().GetAvenor(250, false, 0, calibration.ResultData(), config));
    auto play = [&](double seconds, double alpha) {
        for (int i = 0; i < int(seconds * 25); ++i) {
            provider.ProcessData({Sine(10, alpha * 1e-6, 10, time), {}, {}, {}});
            time += 10;
        }
    };
    play(4, 10);
    EXPECT_TRUE(values.empty()) << "there are no values before the window is full";
    play(6, 10);
    double before = values.back();
    EXPECT_GT(before, 0);
    play(30, 20);
    EXPECT_NEAR(values.back() / before, 2, 0.05);

    calibration.ClearCalibration();
    EXPECT_FALSE(calibration.HasResult()) << "the next user needs a calibration of their own";
}

TEST(Welch, SkipsSegmentsWithArtifactsAndNeedsALongSignal) {
    Welch welch(250, 4, 30, 1024);
    ASSERT_EQ(welch.Frequency().size(), 106u);
    EXPECT_NEAR(welch.Frequency()[0], 4.15, 0.01);
    EXPECT_TRUE(std::isnan(welch.Run(Sine(10, 1, 1024))[0]));
    auto signal = Sine(10, 1, 2048);
    auto clean = welch.Run(signal);
    EXPECT_NEAR(welch.Frequency()[MathUtils::IndexMaxRegion(clean, 0, 200)], 10, 0.2);
    signal[100] = 600000;
    auto withArtifact = welch.Run(signal);
    EXPECT_EQ(welch.ArtifactsCount(), 1);
    EXPECT_NEAR(withArtifact[24] / clean[24], 0.5, 0.01)
        << "one of two segments is dropped, but the sum is still divided by two";
}

TEST(FFT, BackwardTransformRestoresTheSignal) {
    FFT fft(100);
    ASSERT_EQ(fft.SemplesCount(), 128);
    auto signal = Sine(11, 1, 100);
    auto back = fft.BaseFFT(fft.CalcFFT(signal, true), false);
    for (size_t i = 0; i < signal.size(); ++i)
        ASSERT_NEAR(back[i].real() / 128, signal[i], 1e-12);
}

TEST(MathUtils, FunctionsHandleTheEndsOfArrays) {
    using namespace MathUtils;
    EXPECT_EQ(GetNearestPow2(1000), 1024);
    EXPECT_EQ(GetNearestPow2(520), 512);
    EXPECT_EQ(GetNearestPow2(768), 1024);
    EXPECT_EQ(GetAvgInInterval({1, 2, 3, 4}, 1, 2), 2.5);
    EXPECT_EQ(GetAvgInInterval({1, 2, 3, 4}, 2, 10), 3.5);
    EXPECT_TRUE(std::isnan(GetAvgInInterval({1, 2, 3, 4}, 2, 1)));
    EXPECT_TRUE(std::isnan(GetAvgInInterval({1, 2, 3, 4}, 4, 5)));
    EXPECT_EQ(IndexMaxRegion({1, 5, 5, 2}, 0, 3), 1);
    EXPECT_EQ(IndexNearestTo({1, 2, 3, 4}, 2.2, true), 2);
    EXPECT_EQ(IndexNearestTo({1, 2, 3, 4}, 2.8, false), 1);
    EXPECT_EQ(IndexNearestTo({1, 2, 3, 4}, 9, false), 0);
    EXPECT_EQ(GenerateTheSequence(0, 2, 5), (Array{0, 2, 4}));
    EXPECT_THROW(Sum({1}, {1, 2}), std::logic_error);

    CrossingCalcAction crossing({2, 1, 1, 4}, {1, 2, 3, 1}, 3, 1);
    auto left = crossing.Calculate(CrossingCalcAction::Direction::Left, 0, 4);
    EXPECT_EQ(left.foundedISign, std::vector{1}) << "the search excludes the lower limit";
    EXPECT_EQ(left.foundedIClamp, std::vector{1});
}

} // namespace signals
