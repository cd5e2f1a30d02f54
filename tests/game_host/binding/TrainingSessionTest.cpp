#include "ApplicationFixture.h"

#include "framework/screens/GameLoadUtil.h"
#include "game_host/binding/ConnectGamesToApplication.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

using device_sdk::SimulatedSensors;

/// Tests a real training session with a simulated headband and real threads. The game has no scene.
class TrainingSessionTest : public training::ApplicationTest {
protected:
    void SetUp() override {
        ApplicationTest::SetUp();
        ConnectGamesToApplication();
    }
    void TearDown() override {
        ApplicationTest::TearDown();
        framework::GameLoadUtil::ProviderHolder = nullptr;
    }

    IGameStatus& Status() { return GameInstanceUtil::Game()->Status(); }
    IGameDevice& Device() { return *GameInstanceUtil::Game()->GetDeviceFor(0); }

    /// Runs frames until `condition` returns true. Fails if this takes longer than `seconds`. Unlike Until(), doesn't
    /// record the player's value, because the game does that here.
    testing::AssertionResult Play(const std::function<bool()>& condition, double seconds) {
        auto& clock = engine::Clock::Get();
        for (double end = clock.Seconds() + seconds; !condition();) {
            if (clock.Seconds() > end)
                return testing::AssertionFailure() << "not within " << seconds << " s";
            clock.BeginFrame();
            engine::World::Get().RunFrame();
            clock.WaitForNextFrame();
        }
        return testing::AssertionSuccess();
    }
};

TEST_F(TrainingSessionTest, PlaysARealSessionWithASimulatedHeadband) {
    services.frames = {{1, {{1, 1, {{1, 1, 0, 80, 40}, {2, 600, 0, 100, 60}, {3, 0, 0, 50, 10}}}}}};
    ASSERT_NO_FATAL_FAILURE(ConnectTo(records::EDeviceType::LEVeltra));
    framework::GameLoadUtil::InitGameProviderIfNeed();
    GameInstanceUtil::Game()->Managers().AttachGameTimer();
    SimulatedSensors::RunCommand("relax 0.35");
    Device().StartCalibration();
    ASSERT_TRUE(Play([&] { return Status().IsDevicesReady(); }, 60));
    EXPECT_LT(Status().CurrentGameTime(), 0.1);

    EXPECT_FALSE(Play([] { return false; }, 10));
    SimulatedSensors::RunCommand("relax 0.8");
    ASSERT_TRUE(Play([&] { return Device().UpdatableStatus.FrameZoneType == records::EFrameZoneType::GREEN; }, 10));
    ASSERT_TRUE(Play([&] { return Status().CurrentGameTime() > 35; }, 60));
    EXPECT_EQ(Device().ReadCurrentFrame(), (records::Frame{60, 100})) << "second target frame of the session";
    EXPECT_EQ(Device().ReadFrame(700), (records::Frame{10, 50})) << "games show target frames in advance";

    SimulatedSensors::RunCommand("contact all 0");
    ASSERT_TRUE(Play([&] { return !Status().IsDevicesReady(); }, 20));
    const double before = Status().CurrentGameTime();
    EXPECT_FALSE(Play([] { return false; }, 5));
    EXPECT_EQ(Status().CurrentGameTime(), before);
    SimulatedSensors::RunCommand("contact all 1");
    ASSERT_TRUE(Play([&] { return Status().IsDevicesReady(); }, 30));

    Manager().SetGameNeedSendStat(true);
    GameInstanceUtil::DeInitializeGameProvider();
    ASSERT_EQ(services.statistics.size(), 1u);
    EXPECT_GT(services.statistics[0].timeGreen(), 15'000);
    EXPECT_EQ(services.savedScores.size(), 1u);
}

} // namespace game_host
