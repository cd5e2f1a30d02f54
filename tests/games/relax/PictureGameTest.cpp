#include "SceneFixture.h"

#include "engine/host/Phone.h"
#include "framework/texts/GetString.h"
#include "games/relax/pictures/RelaxImageGameMode.h"
#include "widgets/InputRouter.h"

namespace games::relax {

using engine::World;
using game_host::GameEntryPointBase;
using records::EDeviceCalibrationState;

/// Tests the picture game. Each test begins after the introduction, when the player has to select a level.
class PictureGameTest : public SceneTest {
protected:
    void SetUp() override {
        GameTest::SetUp();
        content.pictures = std::make_shared<records::FImageGameSettings>();
        content.pictures->GameDifficultyLevels = {{20, 40}, {15, 30}, {12, 24}};
        content.label = "breathe";
        Open("Pictures");
        Frames(1);
        mode = World::Get().Find<RelaxImageGameMode>();
        question = World::Get().Find<ImageGameSettingsDialog>(true);
        Accept();
    }

    void Start(int level) {
        question->toggles[size_t(level)]->SetValue(true);
        question->acceptButton->onClick();
        Frames(comes);
    }
    void Done() {
        mode->gameScreen->doneBtn->onClick();
        Frames(comes);
    }
    void FinishLevel() {
        for (int left = mode->CurrentLevel().CountInGame(); left > 0; --left) {
            EXPECT_EQ(mode->gameScreen->skipBtn->GetObject().IsActive(), left > 1);
            Done();
        }
    }

    /// Returns true if a tap in the middle of the screen would reach the open dialog.
    static bool DialogTakesTaps() {
        return widgets::InputRouter::ObjectAt(engine::RenderRegistry::Get().ScreenSize() / 2);
    }

    static constexpr int comes = 12; ///< frames until the next picture is visible
    RelaxImageGameMode* mode = nullptr;
    ImageGameSettingsDialog* question = nullptr;
};

TEST_F(PictureGameTest, AllPictureFilesExist) {
    for (auto& level : mode->level)
        for (auto& item : level.item)
            for (auto& picture : {item.Left, item.Right})
                EXPECT_TRUE(picture.empty() || engine::ReadAsset(picture)) << picture;
}

TEST_F(PictureGameTest, ButtonsAppearWithTheFirstPicture) {
    EXPECT_FALSE(mode->gameScreen->doneBtn->GetObject().IsActiveInHierarchy());
    Start(0);
    EXPECT_TRUE(mode->gameScreen->doneBtn->GetObject().IsActiveInHierarchy());
}

TEST_F(PictureGameTest, TimePerPictureFollowsTheValue) {
    mode->timerInterpolationSpeed = 1;
    Start(2);
    session.device.value = 0.9f;
    Frames(16);
    EXPECT_FLOAT_EQ(mode->TargetTimer(), 24) << "a high value gives the longest time, but no more";
    mode->timerContrast = 1;
    session.device.value = 0.25f;
    Frames(16);
    EXPECT_FLOAT_EQ(mode->TargetTimer(), 15);
    const auto tense = mode->gameScreen->timeSliderForeground->color;
    session.device.value = 0.75f;
    Frames(16);
    EXPECT_FLOAT_EQ(mode->TargetTimer(), 21);
    EXPECT_NE(mode->gameScreen->timeSliderForeground->color, tense);

    EXPECT_FLOAT_EQ(mode->gameScreen->timeSlider->Value(), mode->CurrentTimer() / mode->TargetTimer());

    // The timer stops while the sensor has a problem.
    session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_LOST; });
    const float spent = mode->CurrentTimer();
    Frames(400);
    EXPECT_EQ(hud->FullDeviceStatus->statusString->TextKey(), "text_game_poor_contact");
    EXPECT_EQ(mode->CurrentTimer(), spent);
    session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_NORMAL; });
    int missed = 0;
    mode->onMissed.Add(engine::Callback<>([&missed] { ++missed; }));
    for (int left = int(22 / frameTime); left > 0 && mode->CurrentLevel().CountFail() == 0; --left)
        Frames(1);
    EXPECT_EQ(mode->CurrentLevel().CountFail(), 1);
    EXPECT_EQ(missed, 1) << "the event that plays the sound";
    Frames(4);
    EXPECT_EQ(mode->CurrentTimer(), 0) << "the timer doesn't run while the picture changes";
    Frames(2 * comes);
    FinishLevel();
    const int all = mode->CurrentLevel().CountAll();
    EXPECT_EQ(question->ContentText->text,
              engine::Format(framework::SLocalizationManager::Instance().GetString("image_level_found"), all - 1, all));
}

/// Some training methods alternate between effort and rest.
TEST_F(PictureGameTest, LowValuesGiveMoreTimeWhileTheTargetFrameIsLow) {
    mode->timerInterpolationSpeed = 1;
    Start(2);
    const std::tuple<records::Frame, float, float> cases[] = {
        {{60, 100}, 0.9f, 24}, {{60, 100}, 0.1f, 12}, {{24, 55}, 0.9f, 12}, {{24, 55}, 0.1f, 24}};
    for (const auto& [frame, value, time] : cases) {
        session.device.frame = frame;
        session.device.value = value;
        Frames(16);
        EXPECT_FLOAT_EQ(mode->TargetTimer(), time) << frame.top << " " << value;
    }
}

TEST_F(PictureGameTest, TimerIsIndependentOfTheFrameRate) {
    Start(2);
    std::vector<float> left;
    for (double each : {1 / 30., 1 / 60.}) {
        frameTime = each;
        for (auto [value, speed] : {std::pair(0.9f, 1.f), // TargetTimer() rises
                                    {0.1f, 0.f}, // TargetTimer() stays constant while the game reads the new value
                                    {0.1f, 0.005f}}) { // TargetTimer() falls slowly
            session.device.value = value;
            mode->timerInterpolationSpeed = speed;
            Frames(int(1.5 / frameTime));
        }
        left.push_back(mode->TargetTimer());
    }
    EXPECT_LT(left[0], 21);
    EXPECT_NEAR(left[0], left[1], 0.1);
}

TEST_F(PictureGameTest, RepeatedTapsCountOnce) {
    Start(0);
    auto& chime = *World::Get().FindObject("music/found")->Get<engine::AudioSource>();
    for (int i = 0; i < 5; ++i) {
        mode->gameScreen->doneBtn->onClick();
        EXPECT_EQ(chime.IsPlaying(), i == 0) << "taps that don't count must be silent";
        chime.Stop();
    }
    Frames(comes);
    EXPECT_EQ(mode->CurrentLevel().CountDone(), 1);
    Done();
    EXPECT_EQ(mode->CurrentLevel().CountDone(), 2);
}

TEST_F(PictureGameTest, StarAppearsOnEachFoundPicture) {
    Start(0);
    const auto& screen = *mode->gameScreen;
    const auto& star = *World::Get().FindObject("display/panel/star");
    for (auto& button : {screen.doneBtn, screen.doneBtn, screen.skipBtn}) {
        button->onClick();
        EXPECT_EQ(star.IsActive(), button == screen.doneBtn);
        Frames(comes);
        EXPECT_FALSE(star.IsActive()) << "the next picture is visible";
    }
}

/// Only the Done button counts, but many users first tap what they have found.
TEST_F(PictureGameTest, TapOnThePicturePointsOutTheDoneButton) {
    Start(0);
    const auto& screen = *mode->gameScreen;
    const auto enlargesDoneButton = [&](const widgets::Widget& touched) {
        Touch(touched.GetObject(), 1);
        const bool isEnlarged = screen.doneBtn->GetTransform().LocalScale().x > 1;
        Frames(comes);
        return isEnlarged;
    };
    EXPECT_TRUE(enlargesDoneButton(*screen.pictures));
    EXPECT_FALSE(enlargesDoneButton(*screen.skipBtn->Get<widgets::Widget>()));
    screen.settingsBtn->onClick();
    EXPECT_FALSE(enlargesDoneButton(*screen.pictures)) << "a dialog covers the picture";
}

TEST_F(PictureGameTest, SkippedOrMissedPictureEndsTheSeries) {
    std::vector<int> rows;
    Game().Managers().Achieves().OnCustomTriggerPointsSet.Add({mode, [&](int points, int) { rows.push_back(points); }});
    int found = 0;
    Game().Managers().Achieves().OnCustomPointsAdded.Add({mode, [&](int, int counter) { found += counter == 0; }});
    Start(0);
    Done();
    Done();
    EXPECT_EQ(found, 2);
    const auto skipped = mode->gameScreen->centerImg->texture;
    mode->gameScreen->skipBtn->onClick();
    Frames(comes);
    EXPECT_NE(mode->gameScreen->centerImg->texture, skipped);
    Done();
    for (int left = int(60 / frameTime); left > 0 && mode->CurrentLevel().CountFail() == 0; --left)
        Frames(1);
    Frames(2 * comes); // the old picture darkens, then the next one appears
    EXPECT_EQ(mode->gameScreen->centerImg->color, engine::Color(1)) << "the next picture isn't dark";
    Done();
    EXPECT_EQ(rows, (std::vector{1, 2, 1, 1})) << "a skipped or missed picture ends the series";
}

TEST_F(PictureGameTest, QuittingTheApplicationStoresTheSession) {
    Start(0);
    engine::Phone::Get().onQuit.Raise();
    EXPECT_TRUE(session.mayStore);
    EXPECT_EQ(session.status, records::EGameStatus::STOPPED);
}

TEST_F(PictureGameTest, MuteButtonsAndSoundSwitchAgree) {
    const auto& screen = *mode->gameScreen;
    const auto expectSound = [&](bool isOn, const char* when) {
        EXPECT_EQ(GameEntryPointBase::IsAudioListenerMuted(), !isOn) << when;
        EXPECT_EQ(mode->sound->audioSource->IsPlaying(), isOn) << when;
        EXPECT_EQ(hud->MuteImage->sprite, isOn ? hud->MuteOffSprite : hud->MuteOnSprite) << when;
        EXPECT_EQ(screen.muteImage->sprite, isOn ? screen.muteOffSprite : screen.muteOnSprite) << when;
        EXPECT_EQ(question->MusicToggle->Value(), isOn) << when;
    };
    expectSound(true, "at first");
    hud->ClickMuteHandler();
    expectSound(false, "muted before the first level");
    Start(0);
    expectSound(false, "in the first level");
    screen.muteButton->onClick();
    expectSound(true, "unmuted in the game");
    screen.settingsBtn->onClick();
    question->musicPanel->Get<widgets::Button>()->onClick(); // a click on the word "Sound"
    expectSound(false, "switched off in the settings");
    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::RUNNING; });
    Frames(1);
    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::READY; });
    Frames(1);
    question->acceptButton->onClick();
    expectSound(false, "after another calibration");
    screen.muteButton->onClick();
    expectSound(true, "unmuted again");
}

TEST_F(PictureGameTest, SoundFollowsArtifactsAndTheValue) {
    Start(0);
    mode->SetEnabledAudioMuteFromDevice(true);
    for (bool isDisturbed : {true, false}) {
        session.Change([&](auto& device) { device.artifact = isDisturbed; });
        Frames(1);
        EXPECT_EQ(GameEntryPointBase::IsAudioListenerMuted(), isDisturbed);
    }
    mode->ImageGameSettings.Sound = {.IsControlable = true, .ValueMultiplayer = 1, .MaxValue = 1, .CurrentValue = 1};
    mode->ImageGameSettings.ProgressInterpolationSpeed = 1;
    session.device.value = 0;
    Frames(16);
    EXPECT_EQ(mode->sound->audioSource->volume, 0);
}

TEST_F(PictureGameTest, FinishedLevelSelectsTheNextUnfinishedOne) {
    Start(1);
    EXPECT_EQ(mode->sound->audioSource->clip.Name(), "sounds/pictures/2.ogg") << "each level has its own music";
    EXPECT_TRUE(mode->gameScreen->leftImg->texture);
    EXPECT_NE(mode->gameScreen->leftImg->texture, mode->gameScreen->rightImg->texture)
        << "two different pictures to compare";
    FinishLevel();
    question->toggles[1]->SetValue(true); // selects the same level again
    question->acceptButton->onClick();
    Frames(comes);
    EXPECT_EQ(mode->CurrentLevel().CountDone(), 0);
    FinishLevel();
    EXPECT_TRUE(question->IsShown());
    EXPECT_TRUE(Status().IsMenuPaused());
    EXPECT_FALSE(mode->CloseDialog() || question->closeButton->GetObject().IsActive())
        << "this question needs an answer";
    EXPECT_EQ(question->SelectedLevelI(), 0); // the first unfinished level
    question->acceptButton->onClick();
    Frames(comes);
    EXPECT_FALSE(Status().IsMenuPaused());
    FinishLevel();
    EXPECT_EQ(question->SelectedLevelI(), 2);
    question->acceptButton->onClick();
    Frames(comes);
    FinishLevel();
    EXPECT_FALSE(question->levelPanel->IsActive()) << "no unfinished level is left";
    EXPECT_TRUE(question->ContentText->text.starts_with("Found: 28 of 28\n"))
        << "counts each level once: " << question->ContentText->text;
    question->acceptButton->onClick();
    Frames(2);
    EXPECT_TRUE(question->levelPanel->IsActive());
    EXPECT_EQ(mode->CurrentLevel().CountDone(), 0);
}

TEST_F(PictureGameTest, GameContinuesAfterSettingsAndCancelledExit) {
    Start(0);
    Done();
    auto& screen = *mode->gameScreen;
    screen.settingsBtn->onClick();
    EXPECT_TRUE(Status().IsMenuPaused());
    question->closeButton->onClick();
    screen.exitBtn->onClick();
    EXPECT_EQ(question->declineButton->Get<widgets::Label>()->text, framework::GetString("btn_image_no"));
    EXPECT_TRUE(DialogTakesTaps()) << "the user has opened this question, and may answer it at once";
    question->declineButton->onClick();
    Frames(comes);
    EXPECT_FALSE(Status().IsMenuPaused());
    EXPECT_FALSE(hud->fader->GetObject().IsActive());
    EXPECT_EQ(mode->CurrentLevel().CountDone(), 1);
    screen.settingsBtn->onClick();
    EXPECT_FALSE(question->ContentText->GetObject().IsActive()) << "an empty text would leave a gap";
    question->toggles[1]->SetValue(true);
    question->closeButton->onClick();
    Frames(comes);
    EXPECT_EQ(mode->CurrentLevel().CountDone(), 0) << "no picture of the new level is done";
    screen.exitBtn->onClick();
    question->acceptButton->onClick();
    EXPECT_TRUE(hud->fader->GetObject().IsActive()) << "the screen fades to black";
}

TEST_F(PictureGameTest, AnotherCalibrationAsksForTheLevelAgain) {
    Start(0);
    Done();
    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::REQUIRED; });
    Frames(1);
    EXPECT_EQ(session.device.calibrations, 1);
    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::RUNNING; });
    Frames(3);
    EXPECT_TRUE(hud->calibrationWindowController->GetObject().IsActive());
    const auto& said = hud->calibrationWindowController->calibrationText->text;
    EXPECT_EQ(said, "breathe");
    const auto late = framework::SLocalizationManager::Instance().GetString("calibration_out_of_time");
    for (auto status : {records::ECalibrationStatus::OUT_OF_TIME, records::ECalibrationStatus::CALIBRATION}) {
        session.OnCalibrationStatusChanged(status);
        EXPECT_EQ(said.starts_with(late), status == records::ECalibrationStatus::OUT_OF_TIME) << said;
    }
    EXPECT_TRUE(hud->MenuButton->GetObject().IsActive()) << "the user can leave during the calibration";
    const auto& calibration = *hud->calibrationWindowController->Get<widgets::Widget>();
    EXPECT_EQ(calibration.FinalAlpha(), 1);
    hud->OnMenuButton();
    Frames(1);
    EXPECT_EQ(calibration.FinalAlpha(), 0) << "hidden behind the question";
    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::READY; });
    Frames(1);
    EXPECT_FALSE(hud->calibrationWindowController->GetObject().IsActive());
    EXPECT_TRUE(question->IsShown());

    hud->QuitDialogScript->acceptButton->onClick();
    EXPECT_TRUE(Status().IsMenuPaused()) << "the question for the level is still open";
    question->acceptButton->onClick();
    Frames(comes);
    EXPECT_FALSE(Status().IsMenuPaused());
    EXPECT_EQ(mode->CurrentLevel().CountDone(), 1); // the level continues where it was interrupted
}

TEST_F(PictureGameTest, LevelWithoutPicturesIsSkipped) {
    mode->level[0].item.clear();
    mode->ImageGameSettings.GameDifficultyLevels.pop_back();
    mode->gameScreen->OnGameRestartClick();
    Frames(2);
    Start(0);
    EXPECT_EQ(mode->CurrentLevel().CountAll(), 9);
    EXPECT_TRUE(mode->gameScreen->leftImg->GetObject().IsActive());
}

TEST_F(PictureGameTest, LeavingAtTheTimeLimitEndsTheGameOnce) {
    Start(0);
    mode->EntryPoint()->StartGameTimeOut();
    Frames(1);
    EXPECT_TRUE(hud->levelCompleteMenu->IsShown());
    EXPECT_FALSE(DialogTakesTaps()) << "the user may be tapping the picture, and hasn't read the question yet";
    hud->levelCompleteMenu->acceptButton->onClick();
    EXPECT_FALSE(Status().IsMenuPaused());
    hud->OnMenuButton();
    Frames(1);
    const engine::LogCapture log;
    hud->QuitDialogScript->declineButton->onClick();
    hud->OnMenuButton();
    EXPECT_FALSE(hud->QuitDialogScript->IsShown()) << "the question was already answered";
    mode->EntryPoint()->StartGameTimeOut();
    Frames(1);
    hud->levelCompleteMenu->declineButton->onClick();
    Frames(100);
    EXPECT_EQ(std::ranges::count(log.Entries(), "[RelaxGameMode] GameStopped", &engine::LogEntry::text), 1);
    EXPECT_TRUE(session.mayStore);
    EXPECT_EQ(session.status, records::EGameStatus::STOPPED);
}

} // namespace games::relax
