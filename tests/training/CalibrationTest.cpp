#include "SessionFixture.h"

#include "engine/host/Phone.h"

namespace training {

using enum devices::EDeviceCalibrationState;

class CalibrationTest : public SessionTest {};

TEST_F(CalibrationTest, BodySensorCalibratesOnlyWithGoodContact) {
    services.line = records::EGameDeviceType::Miotra;
    services.methodology.calibrationWindow = 20;
    services.methodology.methodTypes = {records::MethodType::EMG};
    provider->GameStarted({});
    EXPECT_EQ(provider->CalibrationState(), NO_STARTED);
    provider->StartCalibration({});
    Value(2);
    auto& clock = engine::Clock::Get();
    clock.SetUnixMilliseconds(clock.UnixMilliseconds() - 3'600'000); // system time changes must have no effect
    Value(2, 1.5);
    EXPECT_EQ(provider->CalibrationProgress(), 7);
    services.contact = false;
    Value(2, 1.5);
    Value(2);
    EXPECT_EQ(provider->CalibrationProgress(), 16);
    services.contact = true;
    for (int i = 0; i < 10; ++i)
        Value(2);
    EXPECT_EQ(provider->CalibrationProgress(), 58);
    for (int i = 0; i < 10; ++i)
        Value(2);
    EXPECT_EQ(provider->CalibrationProgress(), 100);
    EXPECT_EQ(provider->CalibrationState(), READY);
    EXPECT_EQ(provider->LastCalibrationAvg(), 2);
    EXPECT_FLOAT_EQ(provider->CurrentClampedColumnValue(), 0.4f)
        << "the default value applies until the window is full";
    Value(3);
    Value(4);
    EXPECT_FLOAT_EQ(provider->CurrentClampedColumnValue(), 0.75f) << "scale * average / reference";
    provider->RestartCalibration({});
    Value(4);
    Value(4, 3);
    for (int i = 0; i < 25; ++i)
        Value(4);
    EXPECT_FLOAT_EQ(provider->CurrentClampedColumnValue(), 0.5f) << "values are compared with the latest calibration";
}

TEST_F(CalibrationTest, HeadbandCalibrationStartsWithTheSignalProcessing) {
    int started = 0, outOfTime = 0;
    auto last = devices::ECalibrationStatus::WAIT_DATA;
    auto& status = devices::DeviceDataSignals::Instance().CalibrationStatusChanged;
    engine::Callback<devices::ECalibrationStatus> listener(
        [&](auto value) { outOfTime += (last = value) == devices::ECalibrationStatus::OUT_OF_TIME; });
    status.Add(listener);
    provider->GameStarted({});
    provider->SetGamePlayed(true);
    provider->StartCalibration([&] { ++started; });
    Value(0.5);
    EXPECT_EQ(started, 0);
    Value(0.5, 3);
    Value(0.5);
    EXPECT_EQ(started, 1);
    struct Case {
        float mathProgress;
        int progress;
    };
    for (auto [mathProgress, progress] : {Case{0.5f, 50}, Case{0.985f, 84}, Case{0.99f, 84}, Case{0.2f, 84}}) {
        provider->CalibrationDataReceived({mathProgress, 0});
        engine::MainQueue::Get().Run();
        EXPECT_EQ(provider->CalibrationProgress(), progress) << mathProgress;
    }
    for (int i = 0; i < 4; ++i)
        Value(0.7);
    EXPECT_EQ(provider->CalibrationState(), RUNNING);
    engine::Clock::Get().Advance(5.1);
    provider->Update();
    provider->Update();
    EXPECT_EQ(outOfTime, 1);
    Value(0.7);
    EXPECT_EQ(last, devices::ECalibrationStatus::CALIBRATION);
    EXPECT_EQ(provider->CalibrationState(), READY);
    Value(0.8);
    EXPECT_FLOAT_EQ(provider->CurrentClampedColumnValue(), 0.4f);
    Value(0.6);
    EXPECT_FLOAT_EQ(provider->CurrentClampedColumnValue(), 0.6f)
        << "the value that completed the calibration was the first of three in the window";
    EXPECT_EQ(int(provider->CurrentClampedColumnValue() * 100), 60);
    Value(1.3);
    EXPECT_FLOAT_EQ(provider->CurrentClampedColumnValue(), 1);
    EXPECT_DOUBLE_EQ(provider->CurrentRawColumnValue(), 1.3);
    engine::Clock::Get().Advance(10);
    provider->Update();
    EXPECT_EQ(outOfTime, 1) << "missing values after the calibration aren't reported";
    auto end = [&] { provider->CalibrationDataReceived({1, 0}); };
    provider->RestartCalibration(end);
    end();
    Value(0.5);
    for (int i = 0; i < 10; ++i)
        Value(0.7, 3);
    EXPECT_EQ(provider->CalibrationState(), RUNNING)
        << "each calibration waits for the signal processing, and ignores earlier reports";
    end();
    for (int i = 0; i < 5; ++i)
        Value(0.7);
    EXPECT_EQ(provider->CalibrationState(), READY) << "a single report of the end is enough";
    status.Remove(listener);
}

TEST_F(CalibrationTest, PacketsAreUsedCompletelyButIgnoredInTheBackground) {
    StartReady();
    provider->DataPackReceived({0.1, 0.2});
    engine::Phone::Get().SetPaused(true);
    provider->DataPackReceived({0.8});
    engine::Phone::Get().SetPaused(false);
    engine::MainQueue::Get().Run();
    EXPECT_FLOAT_EQ(provider->CurrentClampedColumnValue(), 0.2f)
        << "the pack has filled the window, and values in the background are ignored";
}

TEST_F(CalibrationTest, NewMethodAppliesItsCalibrationWindow) {
    services.line = records::EGameDeviceType::Miotra;
    CalibrationController calibration(services.methodology, services);
    calibration.restartCalibration();
    auto fill = [&] {
        int values = 0;
        for (; calibration.getState() == RUNNING; ++values) {
            engine::Clock::Get().Advance(3);
            calibration.dataPackProcess(std::array{2.0});
        }
        return values;
    };
    EXPECT_EQ(fill(), 6) << "the first value only starts the calibration";
    calibration.restartCalibration();
    EXPECT_EQ(fill(), 6) << "values of the previous calibration are discarded";
    services.methodology.calibrationWindow = 9;
    calibration.setNewMethodology(services.methodology);
    calibration.restartCalibration();
    EXPECT_EQ(fill(), 10);
}

TEST_F(CalibrationTest, EarlierEegCalibrationIsReadyAtOnceAndCannotBeChanged) {
    records::EegCalibrationResultData external;
    external.Close = external.Open = std::vector<double>{1};
    provider->GameStarted(external);
    EXPECT_EQ(provider->CalibrationState(), READY);
    EXPECT_THROW(provider->StartCalibration({}), CalibrationReadOnlyError);
    EXPECT_EQ(provider->CalibrationState(), READY);
    for (double value : {0.5, 0.6, 0.7})
        Value(value);
    EXPECT_FLOAT_EQ(provider->CurrentClampedColumnValue(), 0.7f);
}

TEST_F(CalibrationTest, RestartsAfterAPause) {
    services.line = records::EGameDeviceType::Miotra;
    services.methodology.calibrationWindow = 20;
    services.methodology.methodTypes = {records::MethodType::EMG};
    provider->GameStarted({});
    provider->StartCalibration({});
    Value(2);
    Value(2, 3);
    const int before = provider->CalibrationProgress();
    provider->SetCalibrationPaused(true);
    for (int i = 0; i < 100; ++i)
        Value(9);
    EXPECT_EQ(provider->CalibrationProgress(), before) << "values during a pause are ignored";
    EXPECT_FALSE(provider->SetCalibrationPaused(false));
    EXPECT_EQ(provider->CalibrationState(), NO_STARTED);

    provider->StartCalibration({});
    EXPECT_TRUE(provider->SetCalibrationPaused(false)) << "the calibration wasn't paused";
    provider->SetCalibrationPaused(true);
    provider->GameStarted({});
    provider->StartCalibration({});
    EXPECT_TRUE(provider->SetCalibrationPaused(false))
        << "a new game isn't paused, even if the last one was left during a pause";
}

TEST_F(CalibrationTest, ZeroSignalDuringCalibrationKeepsTheDefaultValue) {
    services.line = records::EGameDeviceType::Miotra;
    services.methodology.methodTypes = {records::MethodType::EMG};
    provider->GameStarted({});
    provider->StartCalibration({});
    Value(0);
    Value(0, 3);
    for (int i = 0; i < 10; ++i)
        Value(0);
    EXPECT_EQ(provider->CalibrationState(), READY);
    EXPECT_FLOAT_EQ(provider->CurrentClampedColumnValue(), 0.4f);
}

} // namespace training
