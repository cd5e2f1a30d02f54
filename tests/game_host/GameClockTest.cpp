#include "GameFixture.h"

#include "engine/host/Phone.h"
#include "framework/RuntimeAppContext.h"

namespace game_host {

using records::EDeviceCalibrationState;
using records::Frame;

class GameClockTest : public GameTest {
protected:
    void Start() {
        StartGame();
        Game().Managers().AttachGameTimer();
        Frames(2); // gives the clock time to start
        session.items.clear();
    }
    double Time() { return Status().CurrentGameTime(); }

    // Set by event handlers. These members outlive the game, because the handlers are also called while it closes.

    std::vector<bool> raised;
    std::vector<EGameConnectionState> states;
    std::string order;
    int ends = 0;
};

TEST_F(GameClockTest, StartsWhenTheDeviceIsReadyForTheFirstTime) {
    session.device.calibration = EDeviceCalibrationState::REQUIRED;
    Start();
    Frames(10);
    EXPECT_FALSE(Status().IsDevicesReady());
    EXPECT_TRUE(session.items.empty());

    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::READY; });
    EXPECT_TRUE(Status().IsDevicesReady());
    ASSERT_EQ(session.items.size(), 1u);
    EXPECT_EQ(session.items[0], (FakeSession::Item{0, {40, 60}, 50, true}));
    Frames(3);
    EXPECT_EQ(session.items.size(), 4u);
    EXPECT_EQ(session.items[3].time, 3 * frameTime);
}

TEST_F(GameClockTest, StopsWhileTheDeviceIsNotReady) {
    Start();
    Frames(4);
    const double before = Time();
    struct Case {
        const char* name;
        std::function<void(DeviceState&)> spoil, mend;
    };
    const Case cases[] = {
        {"artifact", [](auto& d) { d.artifact = true; }, [](auto& d) { d.artifact = false; }},
        {"electrodes", [](auto& d) { d.electrodes = records::EDeviceElectrodeState::ELECTRODE_LOST; },
         [](auto& d) { d.electrodes = records::EDeviceElectrodeState::ELECTRODE_NORMAL; }},
        {"signal", [](auto& d) { d.signal = records::ESignalState::SIGNAL_QUALITY_POOR; },
         [](auto& d) { d.signal = records::ESignalState::SIGNAL_QUALITY_NORMAL; }},
        {"connection", [](auto& d) { d.connection = records::EDeviceConnectionState::DEVICE_LOST; },
         [](auto& d) { d.connection = records::EDeviceConnectionState::DEVICE_CONNECTED; }},
    };
    for (auto& each : cases) {
        session.items.clear();
        session.Change(each.spoil);
        Frames(20);
        ASSERT_EQ(session.items.size(), 1u) << each.name << ": the session receives a single sample, which isn't ready";
        EXPECT_FALSE(session.items[0].ready);
        session.Change(each.mend);
        EXPECT_EQ(Time(), before) << each.name;
    }
    Frames(1);
    EXPECT_EQ(Time(), before + frameTime);
}

TEST_F(GameClockTest, StopsWhileTheApplicationIsInTheBackground) {
    Start();
    Frames(4);
    const double before = Time();
    auto& signals = framework::ApplicationSignals::Instance();
    signals.AppPause(framework::AppStatus::PAUSED);
    EXPECT_EQ(Status().Connection().LastState(), EGameConnectionState::PAUSED);
    engine::Clock::Get().Advance(600); // lets ten minutes pass without a frame
    signals.AppPause(framework::AppStatus::RUNNING);
    EXPECT_EQ(Time(), before);
    EXPECT_TRUE(Status().IsDevicesReady());
    Frames(1);
    EXPECT_EQ(Time(), before + frameTime);
}

TEST_F(GameClockTest, StopsDuringAMenuPause) {
    Start();
    Status().OnMenuPauseChanged.Add(engine::Callback<bool>([&](bool paused) { raised.push_back(paused); }));
    const double before = Time();
    Status().SetMenuPaused(true);
    Status().SetMenuPaused(true);
    Frames(8);
    Status().SetMenuPaused(false);
    EXPECT_EQ(raised, (std::vector{true, false}));
    EXPECT_EQ(Time(), before);
}

TEST_F(GameClockTest, RaisesTimeoutOnceAfterTheChosenTime) {
    session.timeoutMin = 1;
    Start();
    Status().OnGameEndTimeOut.Add(engine::Callback<>([&] { ++ends; }));
    const int left = int((60 - Time()) / frameTime);
    Frames(left - 1);
    EXPECT_EQ(ends, 0);
    Frames(1);
    EXPECT_EQ(ends, 1);
    Frames(1000);
    EXPECT_EQ(ends, 1);
}

TEST_F(GameClockTest, ReadsValueAndTargetFrameAtChosenIntervals) {
    session.device.calibration = EDeviceCalibrationState::REQUIRED;
    Start();
    Status().SetDataSyncTimers(frameTime * 2, frameTime * 4);
    Frames(1);
    session.device.value = 0.7f;
    session.device.frame = {10, 20};
    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::READY; });
    EXPECT_EQ(session.items[0], (FakeSession::Item{0, {10, 20}, 70, true}))
        << "the first sample has the current values";

    session.device.value = 0.8f;
    session.device.frame = {30, 50};
    auto& sampled = Game().GetDeviceFor(0)->UpdatableStatus;
    Frames(1);
    EXPECT_EQ(sampled.DeviceValue, 70);
    Frames(1);
    EXPECT_EQ(sampled.DeviceValue, 80);
    EXPECT_EQ(sampled.TopFrameZone, 20);
    Frames(2);
    EXPECT_EQ(sampled.TopFrameZone, 50);
}

TEST_F(GameClockTest, MeasuresTheDurationOfTheCalibration) {
    session.device.calibration = EDeviceCalibrationState::REQUIRED;
    Start();
    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::RUNNING; });
    Frames(13);
    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::READY; });
    Frames(5);
    EXPECT_EQ(Status().LastCalibrationTime(), 12 * frameTime);
}

TEST_F(GameClockTest, ContinuesIfAHandlerThrows) {
    session.timeoutMin = 1;
    Start();
    Status().OnGameEndTimeOut.Add(engine::Callback<>([this] {
        ++ends;
        throw std::runtime_error("broken");
    }));
    Frames(int(61 / frameTime));
    EXPECT_EQ(ends, 1);
    Status().OnGamePauseChanged.Add(engine::Callback<bool>([](bool) { throw std::runtime_error("broken"); }));
    EXPECT_THROW(Status().SetMenuPaused(true), std::runtime_error);
    EXPECT_THROW(Status().SetMenuPaused(false), std::runtime_error);
    const double before = Time();
    Frames(2);
    EXPECT_EQ(Time(), before + 2 * frameTime);
}

TEST_F(GameClockTest, GameReceivesSessionStateInTheNextFrame) {
    GameInstanceUtil::CreateGameProvider(false);
    Status().Connection().OnStateChanged.Add(
        engine::Callback<EGameConnectionState>([&](auto state) { states.push_back(state); }));
    GameInstanceUtil::InitializeGameProvider();
    EXPECT_TRUE(states.empty());
    Frames(1);
    EXPECT_EQ(states, std::vector{EGameConnectionState::STARTED});
    EXPECT_TRUE(Status().IsDevicesReady());
}

TEST_F(GameClockTest, GameEndPassesAchievementsToTheSession) {
    auto& context = framework::RuntimeAppContext::Instance();
    context.CurrentGameAchieves = std::make_shared<std::vector<records::AchieveState>>();
    StartGame();
    *context.CurrentGameAchieves = {{150}, {300}, {1250}}; // the stored scores arrive after the start
    auto& achieves = Game().Managers().Achieves();
    achieves.AddPoints(5);
    achieves.AddCustomPoints(2, 2);
    achieves.AddCustomPoints(2, 10);
    session.OnGameStatusChanged.Add(engine::Callback<records::EGameStatus>([&](auto) { order += "stopped "; }));
    Status().OnGameExit.Add(engine::Callback<>([&] { order += "exit"; }));
    GameInstanceUtil::DeleteGameProvider();
    EXPECT_TRUE(GameInstanceUtil::Game()) << "a running game isn't deleted";
    EXPECT_TRUE(engine::Phone::Get().keepAwake);
    GameInstanceUtil::DeInitializeGameProvider();
    EXPECT_FALSE(engine::Phone::Get().keepAwake);
    EXPECT_EQ(order, "stopped exit");
    ASSERT_EQ(session.achieves.size(), 3u);
    EXPECT_EQ(session.achieves[0].Progress, 5);
    EXPECT_EQ(session.achieves[1].Progress, 0);
    EXPECT_EQ(session.achieves[2].Progress, 2);
    EXPECT_TRUE(context.CurrentGameAchieves->empty());
}

} // namespace game_host
