#include "app/KeyboardControl.h"

#include "app/Application.h"
#include "app/Components.h"
#include "device_sdk/SimulatedSensors.h"
#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/host/Input.h"
#include "engine/host/Phone.h"
#include "engine/host/SideBySideViewer.h"
#include "framework/texts/GetString.h"
#include "game_host/FakeApplication.h"
#include "game_host/session/GameInstanceUtil.h"
#include "game_host/session/VAVGameProvider.h"
#include "training/ApplicationFixture.h"
#include "widgets/InputRouter.h"
#include "widgets/UiRoot.h"

#include <gtest/gtest.h>

using device_sdk::SimulatedSensors;

/// Holds the key for `seconds`, then returns how relaxed the simulated user is, from 0 to 1.
static double Hold(engine::Key key, double seconds) {
    auto& input = engine::Input::Get();
    input.SetKey(key, true);
    constexpr double frame = 0.1;
    for (double held = 0; held < seconds; held += frame) {
        engine::Clock::Get().BeginFrame();
        input.BeginFrame();
        engine::World::Get().RunFrame();
        engine::Clock::Get().Advance(frame);
    }
    input.SetKey(key, false);
    return SimulatedSensors::Read("relax");
}

class KeyboardControlTest : public testing::Test {
protected:
    KeyboardControlTest() {
        engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
        app::RegisterAllComponents();
        SimulatedSensors::RunCommand("reset");
        EXPECT_TRUE(SimulatedSensors::UseApplicationClock());
        app::KeyboardControl::Create();
    }
    ~KeyboardControlTest() override {
        engine::World::Get().UnloadAll();
        SimulatedSensors::RunCommand("reset");
    }

    void SelectFocusMethod() {
        services.methodology.methodTypes = {records::MethodType::EEG_BETA};
        training::DeviceManager::SetServices(services, services, settings);
        training::DeviceManager::Initialize();
        training::DeviceManager::Instance()->SetActiveMethodologyWithGame();
    }

    static bool ShowsHint() {
        engine::World::Get().RunFrame();
        return engine::World::Get().Find<app::KeyboardControl>()->hint->IsActive();
    }
    /// Holds a finger on the arrow for 10 seconds. Returns the same as Hold().
    static double Touch(const engine::Object& arrow) {
        const glm::vec2 place = widgets::UiRoot::All().back()->WorldToViewport(arrow.transform.Position());
        const glm::vec2 pixel = place * glm::vec2(engine::Phone::Get().ScreenSize());
        engine::Input::Get().Press(0, pixel);
        const double calm = Hold(engine::Key::Left, 10);
        engine::Input::Get().Release(0, pixel);
        return calm;
    }
    static std::string HintText() { return engine::World::Get().Find<app::KeyboardControl>()->hintText->text; }

    training::FakeServices services;
    training::FakeSettings settings;
};

/// The Up key makes the simulated user calmer, or more focused if the user is training focus. The Down key does the
/// opposite.
TEST_F(KeyboardControlTest, ArrowKeysChangeTheTrainedValue) {
    engine::Clock::Get().SetManual(true);
    EXPECT_GT(Hold(engine::Key::Up, 10), 0.8);
    EXPECT_LT(Hold(engine::Key::Down, 10), 0.2);
    SelectFocusMethod();
    EXPECT_LT(Hold(engine::Key::Up, 10), 0.2) << "a concentrated user is not relaxed";
    EXPECT_GT(SimulatedSensors::Read("focus"), 0.4);
    EXPECT_GT(Hold(engine::Key::Down, 10), 0.8);
}

TEST_F(KeyboardControlTest, SimulatedUserDriftsDifferentlyAfterEachStart) {
    engine::Clock::Get().SetManual(true);
    const double relaxation = Hold(engine::Key::Left, 1);
    engine::World::Get().Find<app::KeyboardControl>()->GetObject().Destroy();
    app::KeyboardControl::Create(); // simulates a restart
    engine::World::Get().RunFrame();
    EXPECT_NE(SimulatedSensors::Read("relax"), relaxation) << "results would depend on when the user begins a game";
}

TEST_F(KeyboardControlTest, HintShowsInAGameUntilTheUserHasSteered) {
    engine::Clock::Get().SetManual(true);
    EXPECT_FALSE(ShowsHint());
    game_host::FakeSession session;
    game_host::FakeContent content;
    using game_host::GameInstanceUtil;
    GameInstanceUtil::ConnectApplication(session, content);
    GameInstanceUtil::CreateGameProvider(false);
    GameInstanceUtil::InitializeGameProvider();
    GameInstanceUtil::Provider()->InvokeGameEntered();
    EXPECT_FALSE(ShowsHint()) << "the session has not started yet";
    session.SetStatus(records::EGameStatus::STARTED);
    ShowsHint(); // runs the frame in which the game receives the new status
    EXPECT_TRUE(ShowsHint());
    EXPECT_EQ(HintText(), framework::GetString("text_person_calm"));
    const auto& control = *engine::World::Get().Find<app::KeyboardControl>();
    EXPECT_GT(Touch(*control.upArrow), 0.8) << "tablets have no arrow keys";
    EXPECT_LT(Touch(*control.downArrow), 0.2);
    EXPECT_TRUE(ShowsHint()) << "the finger needs it";
    Hold(engine::Key::Up, 10);
    EXPECT_FALSE(ShowsHint());
    engine::World::Get().Find<app::KeyboardControl>()->GetObject().Destroy();
    app::KeyboardControl::Create(); // simulates a restart
    SelectFocusMethod();
    EXPECT_TRUE(ShowsHint());
    EXPECT_EQ(HintText(), framework::GetString("text_person_focus"));
    Hold(engine::Key::Left, 70);
    EXPECT_FALSE(ShowsHint()) << "the hint must disappear even if the user has no arrow keys";
    auto& button = engine::World::Get().AddEmptyScene("game").Add("ui");
    button.Add<widgets::UiRoot>();
    button.Add<widgets::Widget>().collider = true;
    for (const bool isOnButton : {true, false}) {
        button.SetActive(isOnButton);
        const glm::vec2 middle = glm::vec2(engine::Phone::Get().ScreenSize()) / 2.f;
        engine::Input::Get().Press(0, middle);
        Hold(engine::Key::Left, 1);
        engine::Input::Get().Release(0, middle);
        EXPECT_EQ(ShowsHint(), !isOnButton) << "a touch beside the buttons must show the hint again";
    }
    session.device.calibration = records::EDeviceCalibrationState::RUNNING;
    const double steady = Hold(engine::Key::Up, 10);
    EXPECT_EQ(Hold(engine::Key::Left, 5), steady) << "the result of the same effort would depend on chance";
    session.device.calibration = records::EDeviceCalibrationState::READY;
    EXPECT_NE(Hold(engine::Key::Left, 5), steady) << "after the calibration, the signal must drift again";
    GameInstanceUtil::DeInitializeGameProvider();
    GameInstanceUtil::DeleteGameProvider();
}

/// Users who have pressed F2 by chance must learn each time how to leave the VR viewer.
TEST_F(KeyboardControlTest, HintShowsWheneverTheViewerIsTurnedOn) {
    engine::Clock::Get().SetManual(true);
    engine::World::Get().AddEmptyScene("film").Add("camera").Add<engine::Camera>();
    auto& viewer = engine::SideBySideViewer::Get();
    for (int i = 0; i < 2; ++i) {
        viewer.Start();
        EXPECT_TRUE(ShowsHint());
        EXPECT_FALSE(engine::World::Get().Find<app::KeyboardControl>()->upArrow->IsActive()) << "it would catch clicks";
        Hold(engine::Key::Left, 11);
        EXPECT_FALSE(ShowsHint());
        viewer.Stop();
        ShowsHint();
    }
}

/// Each game replaces the scene with which the application has started.
TEST(ApplicationTest, ArrowKeysMouseAndClipboardWorkInEveryScene) {
    const app::Application application(engine::Host::View::Window);
    engine::Clock::Get().SetManual(true);
    widgets::InputRouter::Get().ignorePointerInput = true;
    engine::World::Get().Load("PictureChoice");
    EXPECT_GT(Hold(engine::Key::Up, 10), 0.8);
    EXPECT_FALSE(widgets::InputRouter::Get().ignorePointerInput) << "the former scene must not block the mouse";
    widgets::InputRouter::Get().setClipboardText("copied");
    EXPECT_EQ(widgets::InputRouter::Get().getClipboardText(), "copied");
}
