#include "SignalHost.h"

#include "engine/core/Eventually.h"
#include "engine/core/MainQueue.h"
#include "signal/FakeMathProviders.h"
#include "signal/SignalMathConfigurator.h"

namespace signals {

using devices::ESignalState;
using records::MethodType;

/// Sends packets of ten samples with a steady 10 Hz rhythm on both sides of the head. All electrodes also pick up the
/// same loud hum, which must not affect the values.
class EmotionalProvider : public testing::Test {
protected:
    EmotionalProvider() {
        provider.dataReceived.Add(engine::Callback<const double&>([this](double value) { values.push_back(value); }));
        provider.calibrationStatusChanged.Add(engine::Callback<devices::CalibrationStatusData>(
            [this](auto status) { progress.push_back(status.Progress); }));
        provider.signalArtifactChanged.Add(engine::Callback<bool>([this](bool on) { artifacts.push_back(on); }));
        provider.signalStateChanged.Add(
            engine::Callback<ESignalState>([this](auto state) { states.push_back(state); }));
        Init();
    }

    void Init() {
        provider.Init(MethodType::EEG_ALPHA, configurator.GetEmotional(250, native_math::SideType::NONE, true));
    }

    void Play(double seconds, double microvolt) {
        for (int i = 0; i < int(seconds * 25); ++i) {
            EmotionalChannelsInputData packet;
            const auto rhythm = Sine(10, microvolt * 1e-6, 10, time), room = Sine(12, 3e-4, 10, time);
            for (int k = 0; k < 10; ++k)
                packet.datas.push_back({left * rhythm[k] + room[k], rhythm[k] + room[k], room[k], room[k]});
            time += 10;
            provider.ProcessData(packet);
        }
    }

    SignalHost host;
    SignalMathConfigurator configurator;
    EmotionalMathProvider provider{host};
    std::vector<double> values;
    std::vector<float> progress;
    std::vector<bool> artifacts;
    std::vector<ESignalState> states;
    /// Strength of the 10 Hz rhythm on the left side of the head, relative to the right side.
    double left = 1;
    int time = 0;
};

TEST_F(EmotionalProvider, ValuesFollowTheAlphaRhythmAfterCalibration) {
    Play(5, 20);
    EXPECT_TRUE(progress.empty());
    provider.StartCalibration();
    EXPECT_FALSE(provider.IsCalibrationSuccess());
    Play(13, 20);
    EXPECT_TRUE(provider.IsCalibrationSuccess());
    EXPECT_TRUE(std::ranges::is_sorted(progress));
    EXPECT_NEAR(progress.at(progress.size() / 2), 0.5, 0.1) << "the progress rises gradually";
    EXPECT_EQ(std::ranges::count(progress, 1.f), 1);
    EXPECT_EQ(progress.back(), 1);
    EXPECT_NEAR(values.back(), 0.5, 0.05);
    Play(60, 17);
    EXPECT_NEAR(values.back(), 0.5, 0.04) << "the baseline adapts if the user was calmer during the calibration";
    Play(3, 35);
    EXPECT_GT(values.back(), 0.65);
    size_t sent = values.size();
    host.contact = false;
    Play(1, 35);
    EXPECT_EQ(values.size(), sent);
}

TEST_F(EmotionalProvider, IgnoresTheSideWithoutPriority) {
    provider.Init(MethodType::EEG_ALPHA, configurator.GetEmotional(250, native_math::SideType::RIGHT, true));
    Play(5, 20);
    provider.StartCalibration();
    Play(13, 20);
    left = 2;
    Play(3, 20);
    EXPECT_NEAR(values.back(), 0.5, 0.05);
}

TEST_F(EmotionalProvider, ReportsArtifactsOfThePrioritySideAfterCalibration) {
    provider.Init(MethodType::EEG_ALPHA, configurator.GetEmotional(250, native_math::SideType::RIGHT, true));
    auto addArtifactsOnTheRight = [this] {
        left = 0.01;
        Play(8, 2000);
        left = 1;
    };
    provider.StartCalibration();
    addArtifactsOnTheRight();
    EXPECT_TRUE(artifacts.empty());
    Play(30, 20);
    ASSERT_TRUE(provider.IsCalibrationSuccess());
    addArtifactsOnTheRight();
    EXPECT_EQ(artifacts, (std::vector<bool>{true, false})) << "the other side replaces it after some seconds";
}

TEST_F(EmotionalProvider, InitResetsTheStatesOfThePreviousSession) {
    provider.StartCalibration();
    Play(6, 20);
    Play(6, 2000);
    ASSERT_EQ(artifacts, (std::vector<bool>{true}));
    ASSERT_EQ(states, (std::vector{ESignalState::SIGNAL_QUALITY_POOR}));
    size_t reportCount = progress.size();
    Init();
    EXPECT_EQ(artifacts, (std::vector<bool>{true, false}));
    EXPECT_EQ(states.back(), ESignalState::SIGNAL_QUALITY_NORMAL);
    Play(1, 20);
    EXPECT_EQ(progress.size(), reportCount);
    provider.Deinit();
    provider.ResetOutCallbacks();
    Play(1, 20);
    EXPECT_FALSE(provider.IsInited());
}

TEST(SpectrumProvider, ReportsBandPowerForEachCompletedSpectrum) {
    SignalHost host;
    SpectrumMathProvider provider(host);
    std::vector<double> values;
    provider.dataReceived.Add(engine::Callback<const double&>([&](double value) { values.push_back(value); }));
    auto config = SignalMathConfigurator().GetSpectrum(250);
    provider.Init(MethodType::EMG, config);
    auto play = [&](double strength) {
        for (int i = 0; i < 100; ++i)
            provider.ProcessData({Sine(40, strength, 10, i * 10)});
        return values.back();
    };
    EXPECT_FALSE(provider.IsDataWindowFilled());
    double weak = play(1e-4);
    EXPECT_GT(weak, 0);
    EXPECT_LT(values.size(), 45u) << "there are ten spectra per second";
    EXPECT_NEAR(play(2e-4) / weak, 2, 0.05);
    config.minBorderFrequency = -5;
    provider.Init(MethodType::EMG, config);
    EXPECT_LT(play(1e-4), weak) << "the band now starts at 0 Hz, so that empty bins lower the average";
}

TEST(AvenorBuffers, WindowAveragesAFrequencyBandOfTheLatestSpectra) {
    SignalBinsWindow window(3, 1, 3);
    auto add = [&](double value) {
        window.Process({100, value, value + 2, 100});
        return window.GetAvg();
    };
    EXPECT_FALSE(window.Process({1}));
    EXPECT_EQ(add(1), 2);
    EXPECT_EQ(add(3), 3);
    add(5);
    EXPECT_EQ(add(7), 6);
}

TEST(AvenorBuffers, DelayBufferReturnsTheOldestValueOnceItIsFull) {
    DelayedDataBuffer delay(3);
    std::vector<double> delayed;
    for (double value : {1, 2, 3, 4}) {
        delay.Add(value);
        delayed.push_back(delay.GetDelayed());
    }
    EXPECT_EQ(delayed, (std::vector<double>{1, 2, 1, 2}));
}

TEST(FakeProvider, SendsTheValueThatWasSetAndSimulatesCalibration) {
    SignalHost host;
    FakeMathProviderSpectrum provider(host);
    std::vector<double> values;
    provider.dataReceived.Add(engine::Callback<const double&>([&](double value) { values.push_back(value); }));
    provider.Init(MethodType::EMG, {});
    provider.SetMathValue(500);
    for (int i = 0; i < 28; ++i)
        provider.ProcessData({{1}});
    EXPECT_EQ(values.size(), 2u) << "one value for every 27 packets";
    EXPECT_FLOAT_EQ(float(values[0]), 1.2f);

    auto& clock = engine::Clock::Get();
    clock.SetManual(true);
    int steps = 0;
    provider.calibrationStatusChanged.Add(engine::Callback<devices::CalibrationStatusData>([&](auto) { ++steps; }));
    provider.StartCalibration();
    provider.StartCalibration();
    EXPECT_TRUE(Eventually([&] { return provider.IsCalibrationSuccess(); }, [&] { clock.Advance(0.1); }));
    provider.Deinit();
    EXPECT_TRUE(Eventually([&] { return steps >= 20; }, [] { engine::MainQueue::Get().Run(); }));
    EXPECT_EQ(steps, 20);
    clock.SetManual(false);
}

} // namespace signals
