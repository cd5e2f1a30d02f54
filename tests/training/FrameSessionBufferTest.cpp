#include "training/AdaptationController.h"

#include "SessionFixture.h"

namespace training {

using enum records::EFrameZoneType;

TEST(FrameSessionBuffer, DeterminesTheZoneOfAValue) {
    struct Case {
        int bottom, top, value;
        records::EFrameZoneType zone;
    } cases[] = {
        {60, 100, 60, GREEN},      {60, 100, 100, GREEN},  {60, 100, 50, ORANGE_DOWN}, {60, 100, 49, RED_DOWN},
        {60, 100, 110, ORANGE_UP}, {60, 100, 111, RED_UP}, {70, 30, 65, ORANGE_DOWN},  {70, 30, 40, ORANGE_UP},
        {70, 30, 50, RED_DOWN},    {70, 30, 75, RED_UP},
    };
    FrameSessionBuffer buffer(10);
    for (auto& [bottom, top, value, zone] : cases)
        EXPECT_EQ(buffer.getZone({0, top, bottom, value, true, 0}), zone) << bottom << ' ' << top << ' ' << value;
}

TEST(FrameSessionBuffer, AddsTimeToTheZoneOfTheEarlierSample) {
    FrameSessionBuffer buffer(10);
    std::vector<records::EFrameZoneType> zones;
    buffer.frameZoneTypeChanged.Add(
        engine::Callback<records::EFrameZoneType>([&](auto zone) { zones.push_back(zone); }));
    buffer.pushData({1, 100, 60, 80, true, 0});
    buffer.pushData({1.2, 100, 70, 90, true, 0});
    buffer.pushData({1.5, 50, 20, 90, true, 0});
    buffer.pushData({2, 50, 20, 90, false, 0});
    buffer.pushData({9, 50, 20, 90, false, 0});
    buffer.ProcessPendingSamples();
    auto statistic = buffer.getStatisticData();
    EXPECT_EQ(statistic.timeGreen, 500);
    EXPECT_EQ(statistic.timeRed, 1500) << "includes the time before the first sample";
    EXPECT_EQ(statistic.timeRedMax, 500);
    EXPECT_EQ(statistic.timeSession, 2000);
    auto longest = buffer.getFrameSessionData().FrameZoneMaxGreen;
    EXPECT_EQ(longest.TimeZoneStart, 1);
    EXPECT_EQ(longest.ColAvg(), 85);
    EXPECT_EQ(longest.fBottomSum, 130);
    EXPECT_EQ(zones, (std::vector{GREEN, RED_UP, NULL_ZONE}));
    buffer.pushData({10, 100, 60, 80, true, 0});
    buffer.pushData({10.1, 100, 60, 10, true, 0});
    buffer.ProcessPendingSamples();
    EXPECT_EQ(buffer.getStatisticData().timeGreenMax, 500) << "a later, shorter period doesn't replace the longest one";
}

TEST(FrameSessionBuffer, FindsTotalTimeAndLongestPeriodForEachColour) {
    FrameSessionBuffer buffer(10);
    double time = 0;
    for (auto [seconds, value] : {std::pair(4, 80), {2, 55}, {1, 80}, {3, 105}, {5, 20}, {1, 55}, {6, 20}}) {
        buffer.pushData({time, 100, 60, value, true, 0});
        time += seconds;
    }
    buffer.pushData({time, 100, 60, 20, false, 0});
    buffer.ProcessPendingSamples();
    const auto statistic = buffer.getStatisticData();
    EXPECT_EQ((std::vector{statistic.timeGreen, statistic.timeOrange, statistic.timeRed, statistic.timeSession}),
              (std::vector<int64_t>{5000, 6000, 11000, 22000}));
    EXPECT_EQ((std::vector{statistic.timeGreenMax, statistic.timeOrangeMax, statistic.timeRedMax}),
              (std::vector<int64_t>{4000, 3000, 6000}));
}

class AdaptationTest : public SessionTest {
protected:
    void Start(records::AdaptationType type) {
        services.methodology.adaptationType = type;
        StartReady();
    }
};

TEST_F(AdaptationTest, TargetFrameRisesOrFallsWithThePercentageOfGreenSamples) {
    EXPECT_EQ(getNewFrameBottom(25, 60, 90, 10), 55);
    EXPECT_EQ(getNewFrameBottom(87.5f, 60, 90, 10), 70);
    EXPECT_EQ(getNewFrameBottom(90, 88, 90, 10), 90);
    EXPECT_EQ(getNewFrameBottom(10, 12, 90, 10), 10);

    Start(records::AdaptationType::FRAME);
    Play(0, 25.1, 80);
    provider->SaveStatisticsData();
    EXPECT_EQ(provider->ReadFrame(0), (Frame{70, 100}));
    for (double time = 25.2; time < 51; time += 0.1)
        provider->PushData(time, 60, 100, 10, false);
    provider->SaveStatisticsData();
    EXPECT_EQ(provider->ReadFrame(0), (Frame{70, 100})) << "time without the sensor doesn't count";
    Play(51, 76.2, 10);
    provider->SaveStatisticsData();
    EXPECT_EQ(provider->ReadFrame(0), (Frame{50, 100}));
}

TEST_F(AdaptationTest, MethodWithoutFrameStagesUsesItsDefaultTargetFrame) {
    services.frames.push_back({2, {{1, 1, {{1, 0, 0, 80, 40}}}}});
    for (auto [programme, frame] : {std::pair(1, Frame{60, 100}), {2, {40, 80}}, {3, {30, 90}}}) {
        services.methodology.frameId = programme;
        services.methodology.frameBottomDefault = 30;
        services.methodology.frameTopDefault = 90;
        provider->GameStarted({});
        EXPECT_EQ(provider->ReadFrame(0), frame) << programme;
    }
}

TEST_F(AdaptationTest, TargetFrameFollowsTheAverageValue) {
    services.methodology.columnWindow = 1;
    services.methodology.columnDefault = 50;
    Start(records::AdaptationType::COLUMN_AND_FRAME);
    Value(0.5);
    Play(0, 20.1, 50);
    provider->SaveStatisticsData();
    EXPECT_EQ(provider->ReadFrame(0), (Frame{50, 100}));
    Value(0.35);
    Play(20.2, 40.2, 50);
    provider->SaveStatisticsData();
    EXPECT_EQ(provider->ReadFrame(0), (Frame{25, 100}));
}

TEST_F(AdaptationTest, GamesCanOverrideTheTargetFrameSettings) {
    services.methodology.columnWindow = 1;
    services.game.additionalConfigInfos = {{"Other", "{}"}, {"EegFrameConfig", R"({"TSec":5,"LimitMax":30})"}};
    Start(records::AdaptationType::COLUMN_AND_FRAME);
    Value(0.5);
    Play(0, 5.1, 50);
    provider->SaveStatisticsData();
    EXPECT_EQ(provider->ReadFrame(0), (Frame{30, 100}));
    EXPECT_EQ(provider->TryGetAddConfigInfoForSelected<records::EegFrameConfig>()->DecreaseDelta, 10);
    EXPECT_FALSE(provider->TryGetAddConfigInfoForSelected<records::FramePhase>());

    engine::LogCapture log;
    services.game.additionalConfigInfos = {{"EegFrameConfig", "broken"}};
    provider->SetActiveMethodologyWithGame();
    EXPECT_FALSE(provider->TryGetAddConfigInfoForSelected<records::EegFrameConfig>());
    EXPECT_TRUE(log.Contains("TryGetAddConfigInfoForSelected"));
}

TEST_F(AdaptationTest, LongStayInTheRedZoneRequestsOneNewCalibration) {
    Start(records::AdaptationType::COLUMN);
    int required = 0;
    engine::Callback<devices::EDeviceCalibrationState> listener([&](auto state) {
        EXPECT_TRUE(engine::IsMainThread());
        required += state == devices::EDeviceCalibrationState::REQUIRED;
    });
    auto& changed = devices::DeviceDataSignals::Instance().DeviceCalibrationStateChanged;
    changed.Add(listener);
    Play(0, 20, 10);
    Play(20.1, 21, 80);
    provider->SaveStatisticsData();
    Play(21.1, 50, 10);
    provider->SaveStatisticsData();
    EXPECT_EQ(provider->CalibrationState(), devices::EDeviceCalibrationState::READY)
        << "green time resets the red time";
    double time = 50;
    while (provider->CalibrationState() == devices::EDeviceCalibrationState::READY && time < 60) {
        time += 0.1;
        Play(time, time, 10);
        provider->SaveStatisticsData();
    }
    EXPECT_NEAR(time, 51.2, 0.15);
    EXPECT_EQ(required, 0);
    engine::MainQueue::Get().Run();
    EXPECT_EQ(required, 1);

    // The game time doesn't advance during the calibration, because the game is paused.
    ASSERT_NO_FATAL_FAILURE(Calibrate());
    Play(time + 0.1, time + 20, 10);
    provider->SaveStatisticsData();
    EXPECT_EQ(provider->CalibrationState(), devices::EDeviceCalibrationState::READY)
        << "red time before the calibration no longer counts";
    changed.Remove(listener);
}

} // namespace training
