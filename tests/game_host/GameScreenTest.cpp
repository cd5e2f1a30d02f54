#include "PlayedGame.h"

#include "engine/core/Files.h"
#include "engine/host/Input.h"
#include "engine/host/Phone.h"
#include "engine/sound/AudioListener.h"
#include "framework/RuntimeAppContext.h"
#include "framework/texts/GetString.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/screen/GameEntryPoint.h"
#include "widgets/InputRouter.h"
#include "widgets/Seen.h"
#include "widgets/UiRoot.h"

namespace game_host {

using records::EDeviceCalibrationState;

/// Records the calls to Init() and DeInit(), and whether obstacles may be generated.
class Obstacles : public GameController, public IObstaclesManager {
public:
    bool sends = false;
    std::string trace;
    static inline bool isBroken = false;

    void StopGenerateEntities() override { sends = false; }
    void ContinueGenerateEntities() override { sends = true; }

protected:
    void Init() override {
        if (std::exchange(isBroken, false))
            throw std::runtime_error("broken");
        trace += "init ";
    }
    void DeInit() override { trace += "end "; }

    BOOST_DESCRIBE_CLASS(Obstacles, (GameController), (), (), ())
};

class GameScreenTest : public PlayedGame {
protected:
    static constexpr const char* scene = R"(
        <scene uses="game_host widgets">
          <object name="ground" template="scenery/Island"/>
          <object name="obstacles"><Obstacles/></object>
          <object name="overlay" template="game/Overlay"/>
          <object name="entry"><GameAudioControl/><GameEntryPoint controllers="#obstacles" gameScreen="#overlay" gameAudio="#entry"/></object>
        </scene>)";

    void SetUp() override {
        PlayedGame::SetUp();
        engine::RegisterComponents<Obstacles>();
    }

    /// Returns what the overlay shows below the exit and sound buttons.
    std::string Seen() {
        const std::string seen = widgets::SeenInSubtree(Find("overlay")), buttons = "<icon-close> | <icon-sound>\n";
        return seen.starts_with(buttons) ? seen.substr(buttons.size()) : seen;
    }
    bool Shows(const std::string& panel) { return Find("overlay/" + panel).IsActive(); }
    void ExpectLeadBack() {
        EXPECT_TRUE(Until([] { return engine::World::Get().FindObject("shell"); }));
        EXPECT_EQ(session.status, records::EGameStatus::STOPPED);
        EXPECT_FALSE(GameInstanceUtil::Game());
    }
    bool Sends() { return engine::World::Get().Find<Obstacles>()->sends; }
};

TEST_F(GameScreenTest, ShowsPanelsInOrderUntilCalibrated) {
    session.device.windowFilled = false;
    session.device.calibration = EDeviceCalibrationState::NO_STARTED;
    content.request = "First line<newline>second";
    content.label = "Breathe";
    Enter(scene);
    Seconds(0.5);
    EXPECT_TRUE(Shows("intro"));
    EXPECT_FALSE(Shows("calibrateRequired")) << "only one panel is shown";
    EXPECT_TRUE(Status().IsMenuPaused());
    Seconds(4);
    TakeScreenshot("Game-wait");
    EXPECT_EQ(Seen(), "LISTENING TO YOUR SIGNAL…\nTime | 0:00:00");

    session.Change([](auto& device) { device.windowFilled = true; });
    Seconds(1.2);
    EXPECT_FALSE(Shows("intro"));
    EXPECT_TRUE(Shows("calibrateRequired"));
    EXPECT_FALSE(Sends());
    TakeScreenshot("Game-required");
    EXPECT_EQ(Seen(), "FIRST LINE SECOND\nCONTINUE\nTime | 0:00:00");
    Screen().OnExit();
    Frames(1);
    EXPECT_EQ(Screen().calibrateRequired->Get<widgets::Widget>()->Alpha(), 0) << "the quit question hides the panel";
    Screen().OnQuitNo();
    content.request = "Что делать";
    engine::Phone::Get().onLanguageChanged.Raise();
    EXPECT_EQ(Find("overlay/calibrateRequired/text").Get<widgets::Label>()->text, "Что делать");

    Screen().OnCalibrate();
    EXPECT_EQ(session.device.calibrations, 1);
    session.Change([](auto& device) {
        device.calibration = EDeviceCalibrationState::RUNNING;
        device.calibrationProgress = 40;
    });
    Seconds(1);
    EXPECT_TRUE(Shows("calibrate"));
    EXPECT_EQ(Find("overlay/calibrate/text").Get<widgets::Label>()->text, "Breathe");
    EXPECT_EQ(Find("overlay/calibrate/progress/percent").Get<widgets::Label>()->text, "40%");
    EXPECT_FLOAT_EQ(Screen().progressBar->Value(), 0.4f);
    TakeScreenshot("Game-calibration");
    EXPECT_EQ(Seen(), "BREATHE\nThis measures how you are today.\n40%\nTime | 0:00:00");

    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::READY; });
    Seconds(0.5);
    EXPECT_FALSE(Status().IsPaused());
    EXPECT_TRUE(Status().IsDevicesReady());
    EXPECT_TRUE(Sends());
}

TEST_F(GameScreenTest, ButtonsTakeTouchesOnceVisible) {
    session.device.calibration = EDeviceCalibrationState::NO_STARTED;
    Enter(scene);
    Frames(2);
    const auto& button = Find("overlay/calibrateRequired/calibrateButton");
    const auto touched = [&] {
        const glm::vec2 place = widgets::UiRoot::All().back()->WorldToViewport(button.transform.Position());
        return widgets::InputRouter::ObjectAt(place * glm::vec2(engine::Phone::Get().ScreenSize()))->Name();
    };
    EXPECT_EQ(touched(), "fader") << "buttons take no touches before they are visible";
    Seconds(0.5);
    EXPECT_TRUE(Shows("fader"));
    EXPECT_EQ(touched(), "calibrateButton");
    Screen().OnQuitYes();
    EXPECT_EQ(touched(), "fader") << "buttons take no touches while the user leaves";
}

TEST_F(GameScreenTest, EachKindOfGameGetsItsSettings) {
    Enter(scene);
    EXPECT_TRUE(Game().Managers().GetConfigData<ConfigData>());
    EXPECT_FALSE(Game().Managers().GetConfigData<records::FImageGameSettings>());
    Screen().OnQuitYes();
    ASSERT_TRUE(Until([] { return engine::World::Get().FindObject("shell"); }))
        << "the user can leave right after the start";

    content.pictures = std::make_shared<records::FImageGameSettings>();
    content.game->additionalLoader = records::EAddGameLoaderType::Relax;
    Enter(scene);
    EXPECT_EQ(Game().Managers().GetConfigData<records::FImageGameSettings>(), content.pictures);
}

TEST_F(GameScreenTest, DamagedSceneReturnsToTheApplication) {
    Start("<scene><object");
    ExpectLeadBack();
}

TEST_F(GameScreenTest, UnknownKindOfGameReturnsToTheApplication) {
    content.game->additionalLoader = records::EAddGameLoaderType(7);
    Start(scene);
    ExpectLeadBack();
}

TEST_F(GameScreenTest, FailedGameStartShowsErrorAndBackButton) {
    Obstacles::isBroken = true;
    Enter(scene);
    Seconds(5);
    EXPECT_TRUE(Shows("error"));
    EXPECT_TRUE(framework::RuntimeAppContext::Instance().HasGameStartFailed);
    EXPECT_TRUE(Status().IsPaused());
    TakeScreenshot("Game-error");
    EXPECT_EQ(Seen(), "THIS GAME COULD NOT START. PLEASE TRY IT ONCE MORE.\nBACK\nTime | 0:00:00");
    Screen().OnExit();
    EXPECT_TRUE(Until([] { return engine::World::Get().FindObject("shell"); }));
    EXPECT_EQ(session.status, records::EGameStatus::STOPPED);
}

TEST_F(GameScreenTest, ShowsAllSensorProblemsAndTheMostUrgentText) {
    Enter(scene);
    Screen().OnIntroEnd();
    Seconds(5);
    struct Case {
        std::string icon, textKey;
        std::function<void(DeviceState&)> trouble;
    };
    const Case cases[] = {
        {"lostElectrode ", "text_game_poor_contact",
         [](auto& d) { d.electrodes = records::EDeviceElectrodeState::ELECTRODE_LOST; }},
        {"", "", [](auto& d) { d.electrodes = records::EDeviceElectrodeState::UNKNOWN; }},
        {"signalArtifacts ", "text_game_artifacts", [](auto& d) { d.artifact = true; }},
        {"weakSignal ", "text_game_poor_contact",
         [](auto& d) { d.signal = records::ESignalState::SIGNAL_QUALITY_POOR; }},
        {"lowBattery ", "text_game_low_battery",
         [](auto& d) { d.power = records::EDevicePowerState::DEVICE_LOW_POWER; }},
        {"criticalBattery ", "text_game_critical_battery",
         [](auto& d) { d.power = records::EDevicePowerState::DEVICE_CRITICALLY_POWER; }},
        {"lostDevice ", "text_game_lost_device",
         [](auto& d) { d.connection = records::EDeviceConnectionState::DEVICE_LOST; }},
    };
    const auto shown = [&] {
        std::string names;
        for (auto* place : {"overlay/warnings/pictures", "overlay/warnings"})
            for (auto* picture : Find(place).Children())
                names += picture->IsActive() && picture->Get<widgets::Image>() ? picture->Name() + " " : "";
        return names;
    };
    const auto& words = *Find("overlay/warnings/words").Get<widgets::Label>();
    for (auto& each : cases) {
        session.Change([&](auto& device) {
            device = {};
            each.trouble(device);
        });
        Frames(3);
        EXPECT_EQ(shown(), each.icon);
        EXPECT_EQ(words.GetObject().IsActiveInHierarchy() ? words.TextKey() : "", each.textKey);
    }
    session.Change([](auto& device) {
        device = {};
        device.electrodes = records::EDeviceElectrodeState::ELECTRODE_LOST;
        device.signal = records::ESignalState::SIGNAL_QUALITY_POOR;
        device.artifact = true;
        device.power = records::EDevicePowerState::DEVICE_CRITICALLY_POWER;
    });
    Frames(3);
    EXPECT_EQ(shown(), "lostElectrode signalArtifacts criticalBattery ")
        << "a weak signal isn't shown while the electrodes have no contact";
    EXPECT_EQ(words.TextKey(), "text_game_poor_contact");
    TakeScreenshot("Game-warnings");
    EXPECT_EQ(widgets::SeenInSubtree(Find("overlay/warnings")),
              "<icon-wave> | <icon-user> | Relax your face or press the contacts | <icon-battery-empty>");

    auto& phone = engine::Phone::Get();
    session.Change([](auto& device) { device.connection = records::EDeviceConnectionState::DEVICE_LOST; });
    Frames(2);
    EXPECT_EQ(shown(), "lostDevice signalArtifacts criticalBattery ")
        << "the contact is unknown while the connection is lost";
    for (bool isBluetoothOn : {false, true}) {
        phone.SetBluetooth(isBluetoothOn);
        Frames(2);
        EXPECT_EQ(words.TextKey(), isBluetoothOn ? "text_game_lost_device" : "text_bluetooth_off");
    }
}

/// The battery stays low until the end of the session, so its message would cover a part of the game all the time.
TEST_F(GameScreenTest, BatteryMessageDisappearsButItsIconStays) {
    using enum records::EDevicePowerState;
    Enter(scene);
    const auto seenWith = [&](records::EDevicePowerState power, bool artifact, double seconds) {
        session.Change([&](auto& device) {
            device.power = power;
            device.artifact = artifact;
        });
        Seconds(seconds);
        return widgets::SeenInSubtree(Find("overlay/warnings"));
    };
    EXPECT_EQ(seenWith(DEVICE_LOW_POWER, false, 5), "Charge the headband soon | <icon-battery-low>");
    EXPECT_EQ(seenWith(DEVICE_LOW_POWER, false, 6), "<icon-battery-low>");
    EXPECT_EQ(seenWith(DEVICE_LOW_POWER, true, 11), "<icon-user> | Relax your face and sit still | <icon-battery-low>");
    EXPECT_EQ(seenWith(DEVICE_LOW_POWER, false, 1), "<icon-battery-low>");
    EXPECT_EQ(seenWith(DEVICE_CRITICALLY_POWER, false, 1), "Charge the headband now | <icon-battery-empty>");
    EXPECT_EQ(seenWith(DEVICE_CRITICALLY_POWER, false, 10), "<icon-battery-empty>");
    EXPECT_EQ(seenWith(DEVICE_LOW_POWER, false, 1), "<icon-battery-low>") << "the charge varies around the limit";
    EXPECT_EQ(seenWith(DEVICE_CRITICALLY_POWER, false, 1), "<icon-battery-empty>");
}

TEST_F(GameScreenTest, LongSensorProblemPlaysASoundForPlayersWithClosedEyes) {
    Enter(scene);
    auto& alert = *Find("overlay/alert").Get<engine::AudioSource>();
    const auto countAlerts = [&](double seconds) {
        int count = 0;
        for (bool wasPlaying = false; seconds > 0; seconds -= frameTime) {
            Frames(1);
            count += !std::exchange(wasPlaying, alert.IsPlaying()) && wasPlaying;
        }
        return count;
    };
    const auto setLost = [&](bool isLost) { session.Change([=](auto& device) { device.artifact = isLost; }); };
    setLost(true);
    EXPECT_EQ(countAlerts(20), 0) << "the user reads the introduction";
    Screen().OnIntroEnd();
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(countAlerts(10), 0) << "most problems are short";
        setLost(false);
        Frames(1);
        setLost(true);
    }
    EXPECT_EQ(countAlerts(100), 3) << "then nobody seems to be there";

    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::RUNNING; });
    Screen().OnExit();
    EXPECT_EQ(countAlerts(20), 0) << "the user reads the question";
    Screen().OnQuitNo();
    EXPECT_EQ(countAlerts(20), 1) << "players close their eyes for the calibration too";
    EXPECT_GT(alert.VoiceSettings().volume, 0);
    Screen().OnMute();
    Frames(1);
    EXPECT_EQ(alert.VoiceSettings().volume, 0);
}

TEST_F(GameScreenTest, TimeLimitAlsoEndsTheGameOfASleepingPlayerWhoseHeadbandHasSlipped) {
    session.timeoutMin = 10;
    Enter(scene);
    Screen().OnIntroEnd();
    Seconds(5);
    const auto setLost = [&](bool isLost) { session.Change([=](auto& device) { device.artifact = isLost; }); };
    setLost(true);
    Seconds(310);
    setLost(false);
    Seconds(5); // the player turns over
    setLost(true);
    Seconds(270);
    EXPECT_FALSE(Shows("timeout")) << "a player who comes back must not read that the time is up";
    Seconds(20);
    EXPECT_TRUE(Shows("timeout"));
}

TEST_F(GameScreenTest, ShowsThePausePanelAfterTheBackground) {
    Enter(scene);
    Screen().OnIntroEnd();
    Seconds(5);
    auto& signals = framework::ApplicationSignals::Instance();
    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::RUNNING; });
    Frames(1);
    signals.AppPause(framework::AppStatus::PAUSED);
    EXPECT_EQ(Seen(), "PAUSED. TAP TO CONTINUE\nTime | 0:00:05") << "no frame runs until the application continues";
    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::READY; });
    signals.AppPause(framework::AppStatus::RUNNING);
    Frames(2);
    EXPECT_TRUE(Shows("pause"));
    EXPECT_TRUE(Status().IsPaused());
    ApplicationManager::Instance().Player().Model().SetPoints(12);
    engine::Phone::Get().onPausedChanged(true);
    EXPECT_EQ(ApplicationManager::Instance().LoadPlayerData().value_or(StateData()).MaxPoints, 12);
    EXPECT_TRUE(session.device.isCalibrationPaused);
    TakeScreenshot("Game-pause");
    EXPECT_EQ(Seen(), "PAUSED. TAP TO CONTINUE\nTime | 0:00:05");
    Seconds(1);
    EXPECT_GT(Screen().shade->Alpha(), 0);
    Screen().OnPauseEnd();
    Screen().OnMute();
    Frames(2);
    EXPECT_TRUE(GameEntryPointBase::IsAudioListenerMuted());
    Screen().OnMute();
    EXPECT_FALSE(session.device.isCalibrationPaused);
    EXPECT_FALSE(Status().IsPaused());
}

/// Users who play beside a sleeper turn the sound off once.
TEST_F(GameScreenTest, SoundStaysOffAfterTheGameAndInTheNextOne) {
    Enter(scene);
    Screen().OnMute();
    Screen().OnQuitYes();
    ExpectLeadBack();
    EXPECT_TRUE(GameEntryPointBase::IsAudioListenerMuted()) << "the results have a chime";
    Enter(scene);
    for (int frame = 0; frame < 100; ++frame, Frames(1))
        ASSERT_TRUE(GameEntryPointBase::IsAudioListenerMuted());
    EXPECT_EQ(Screen().muteImage->sprite, Screen().muteOnSprite);
    Screen().OnMute();
    Frames(1);
    EXPECT_FALSE(GameEntryPointBase::IsAudioListenerMuted());
}

TEST_F(GameScreenTest, AsksBeforeExitAndAfterTheTimeLimit) {
    content.user = "eve";
    session.timeoutMin = 1;
    Enter(scene);
    Screen().OnIntroEnd();
    Seconds(50);
    EXPECT_EQ(Screen().shade->Alpha(), 0) << "no panel darkens the game";
    EXPECT_EQ(Find("overlay/safe/gameTime").Get<widgets::Label>()->text, "0:00:50");
    for (bool asks : {true, false, true}) {
        engine::Input::Get().SetKey(engine::Key::Back, true);
        engine::Input::Get().BeginFrame();
        Frames(1);
        engine::Input::Get().Reset();
        EXPECT_EQ(Shows("confirmQuit"), asks);
    }
    EXPECT_FALSE(Sends());
    Frames(2);
    TakeScreenshot("Game-quit");
    EXPECT_EQ(Seen(), "END THIS SESSION?\nNo result yet: it takes half a minute with a good signal.\n"
                      "FINISH | CONTINUE\nTime | 0:00:50");
    const auto& note = *Find("overlay/confirmQuit/note").Get<widgets::Label>();
    EXPECT_EQ(note.text, framework::GetString("game_exit_text_short"));
    Screen().OnQuitNo();
    Seconds(4);
    session.isLongEnough = true;
    Screen().OnExit();
    EXPECT_EQ(note.text, framework::GetString("game_exit_text"));
    Status().OnGameEndTimeOut();
    Frames(2);
    EXPECT_TRUE(Shows("timeout"));
    EXPECT_FALSE(Shows("confirmQuit"));
    const glm::vec2 middle = engine::Phone::Get().ScreenSize() / 2;
    EXPECT_FALSE(widgets::InputRouter::ObjectAt(middle)) << "the user may be tapping the game";
    EXPECT_GT(engine::AudioListener::Volume(), 0.8f) << "sudden silence would startle players with closed eyes";
    Seconds(2);
    EXPECT_EQ(engine::AudioListener::Volume(), 0);
    Screen().OnExit();
    EXPECT_FALSE(Shows("confirmQuit")) << "only one question is shown";
    TakeScreenshot("Game-timeout");
    EXPECT_EQ(Seen(), "TIME’S UP. WELL DONE!\nCONTINUE | FINISH\nTime | 0:00:54");
    Screen().OnTimeoutContinue();
    EXPECT_FALSE(Shows("timeout"));
    Frames(1);
    EXPECT_LT(engine::AudioListener::Volume(), 0.2f);
    Seconds(2);
    EXPECT_EQ(engine::AudioListener::Volume(), 1);

    auto& player = ApplicationManager::Instance().Player().Model();
    player.SetPoints(17);
    auto* obstacles = engine::World::Get().Find<Obstacles>();
    std::string trace;
    Status().OnGameExiting.Add(engine::Callback<>([&] { trace = obstacles->trace + "exiting "; }));
    Screen().OnQuitYes();
    Screen().OnQuitYes();
    EXPECT_TRUE(Until([] { return engine::World::Get().FindObject("shell"); }));
    EXPECT_EQ(trace, "init exiting ");
    EXPECT_TRUE(session.mayStore);
    EXPECT_EQ(session.status, records::EGameStatus::STOPPED);
    EXPECT_FALSE(GameInstanceUtil::Game()) << "the provider is destroyed with its scene";
    EXPECT_EQ(ApplicationManager::Instance().LoadPlayerData()->MaxPoints, 17);

    Enter(scene);
    EXPECT_EQ(ApplicationManager::Instance().Player().Model().MaxPoints(), 17);
    EXPECT_EQ(ApplicationManager::Instance().Player().Model().Points(), 0);
}

TEST_F(GameScreenTest, EachUserHasTheirOwnHighScore) {
    Enter(scene);
    auto& manager = ApplicationManager::Instance();
    const auto bestOf = [&](const std::string& user) {
        content.user = user;
        const auto saved = manager.LoadPlayerData();
        return saved ? saved->MaxPoints : 0;
    };
    const auto save = [&](float points) {
        StateData best;
        best.MaxPoints = points;
        manager.SavePlayerData(best);
    };
    save(17);
    EXPECT_EQ(bestOf("ann"), 17) << "the first user gets the record that all users once shared";
    EXPECT_EQ(bestOf("ben"), 0);
    save(5);
    EXPECT_EQ(bestOf("ann"), 17);
    EXPECT_EQ(bestOf("ben"), 5);
}

TEST_F(GameScreenTest, GameEndsEvenIfTheHighScoreCannotBeSaved) {
    Enter(scene);
    ApplicationManager::Instance().Player().Model().SetPoints(123456);
    const auto file = engine::DataFolder() / "preferences.json";
    engine::Delete(file);
    engine::MakeFolder(file / "in the way", engine::Access::Private);
    Screen().OnQuitYes();
    EXPECT_TRUE(Until([] { return engine::World::Get().FindObject("shell"); }));
    EXPECT_TRUE(session.mayStore);
    EXPECT_EQ(session.status, records::EGameStatus::STOPPED);
    engine::Delete(file);
}

} // namespace game_host
