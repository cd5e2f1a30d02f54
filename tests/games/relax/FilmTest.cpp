#include "SceneFixture.h"

#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/host/Phone.h"
#include "engine/render/Camera.h"
#include "engine/sound/SoundFixture.h"
#include "framework/RuntimeAppContext.h"
#include "framework/texts/GetString.h"
#include "games/relax/film/RelaxVideoGameMode.h"

namespace games::relax {

using engine::World;
using framework::AppStatus;
using records::EBFBGameExitCondition;
using records::EDeviceCalibrationState;

/// Measures the sound that the audio device would play.
struct Ear : SoundFixture {
    using SoundFixture::Heard, SoundFixture::Listen;
};

/// The film game's scene, with a four-second film.
class FilmTest : public SceneTest {
protected:
    /// Opens the scene, which shows the introduction.
    void Show() {
        Open("Film");
        mode = World::Get().Find<RelaxVideoGameMode>();
        film = World::Get().Find<engine::VideoPlayer>();
        const auto file = std::filesystem::temp_directory_path() / "film.mkv";
        engine::WriteFile(file, TestMedia{"matroska", 4, {400, 900}, "pcm_s16le", 64, 48}.Make());
        film->source = file;
        mode->ControlSettings = settings;
        frameTime = 0.02;
        Frames(1);
        Prepare();
        engine::Delete(file);
    }
    void Begin() {
        Show();
        Accept();
        Status().OnGameEndTimeOut.Add({mode, [this] { ++ends; }});
    }
    /// Waits until the film's decoder is ready. This takes real time, so running frames with the manual clock isn't
    /// enough.
    void Prepare() {
        EXPECT_TRUE(Eventually([&] { return film->IsPrepared(); }));
    }
    void Play(double seconds) { Frames(int(seconds / frameTime)); }
    /// Waits until a tone of this frequency in hertz is played. If `tone` is 0, waits for silence. Returns false after
    /// a timeout.
    static bool Hears(double tone) {
        return Eventually([&] {
            const Ear::Heard heard = Ear::Listen(0.1);
            return tone == 0 ? heard.left < 1e-3 : heard.left > 0.1 && std::abs(heard.tone - tone) < tone * 0.03;
        });
    }

    records::FControlSettings settings;
    RelaxVideoGameMode* mode = nullptr;
    engine::VideoPlayer* film = nullptr;
    int ends = 0;
};

TEST_F(FilmTest, EndOfFilmRaisesTimeoutOncePerPlay) {
    settings.Video.IsLooping = false;
    settings.GameExitCondition = EBFBGameExitCondition::OnVideoEnded;
    Begin();
    Play(3);
    EXPECT_EQ(ends, 0);
    Play(2);
    EXPECT_EQ(ends, 1);
    ASSERT_TRUE(hud->levelCompleteMenu->IsShown());

    hud->levelCompleteMenu->acceptButton->onClick(); // plays the film again
    Prepare();
    Play(1);
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(film->IsPlaying());
    Play(4);
    EXPECT_EQ(ends, 2);
}

TEST_F(FilmTest, FilmEndsWhenItsAmbientSoundEndsEvenIfMuted) {
    settings.AmbiantSoundOne.IsLooping = false;
    settings.GameExitCondition = EBFBGameExitCondition::OnAmbiantSoundOneEnded;
    settings.EnableAudioMuteFromDevice = true;
    Begin();
    const double length = mode->GameSettings.ambiantSounds->ambiantAudioOne->audioSource->clip.Length();
    const auto expectOneEnd = [&](const char* what) {
        Play(length - 1);
        EXPECT_EQ(std::exchange(ends, 0), 0) << what;
        Play(2);
        EXPECT_EQ(std::exchange(ends, 0), 1) << what;
        hud->levelCompleteMenu->acceptButton->onClick(); // plays the film again
    };
    expectOneEnd("heard");
    session.Change([](auto& device) { device.artifact = true; });
    expectOneEnd("silent because of an artifact");
    session.Change([](auto& device) { device.artifact = false; });
    hud->ClickMuteHandler();
    expectOneEnd("muted");
}

TEST_F(FilmTest, SpeedAndVolumesFollowTheValue) {
    settings.ProgressInterpolationSpeed = 5; // large enough to switch off smoothing
    settings.EnableAudioMuteFromDevice = true;
    for (auto* medium : {&settings.Video, &settings.VideoSound, &settings.AmbiantSoundOne, &settings.AmbiantSoundTwo}) {
        medium->IsControlable = true;
        medium->IsDisabled = false;
    }
    settings.Video.CurrentValue = 1.5f;
    Begin();
    EXPECT_EQ(film->speed, 1.5f) << "the speed applies from the start";
    int fullSpeedSeconds = 0;
    Game().Managers().Achieves().OnCustomPointsAdded.Add(
        {mode, [&](int seconds, int) { fullSpeedSeconds += seconds; }});
    const auto& own = *engine::Camera::Main()->GetObject().GetInSubtree<engine::AudioSource>();
    const auto& sounds = *mode->GameSettings.ambiantSounds;
    for (float part : {0.f, 1.f}) {
        session.device.value = part / 2;
        Play(3);
        EXPECT_EQ(film->speed, 1 + 2 * part);
        EXPECT_EQ(own.volume, part);
        EXPECT_EQ(sounds.ambiantAudioOne->audioSource->volume, part);
        EXPECT_EQ(sounds.ambiantAudioTwo->audioSource->volume, part);
        EXPECT_EQ(fullSpeedSeconds, 3 * part);
    }
}

/// Some training methods have phases in which the player should let go. The value can then be too high, too, and 0 may
/// be in the target frame.
TEST_F(FilmTest, ShippedFilmIsFastAndWithoutWindOnlyInTheTargetFrame) {
    const auto shipped = engine::ReadText(SOURCE_FOLDER "/content/BuildInContent/relax-gamesettings.json");
    settings = engine::ParseJson<records::RelaxGameSettingsArray>(shipped).gameSettings->front();
    Begin();
    const auto& wind = *mode->GameSettings.ambiantSounds->ambiantAudioOne->audioSource;
    using enum records::EFrameZoneType;
    const std::tuple<records::Frame, float, records::EFrameZoneType> cases[] = {
        {{40, 58}, 0.5f, GREEN}, {{40, 58}, 0.65f, ORANGE_UP},   {{40, 58}, 0.9f, RED_UP},   {{0, 55}, 0.f, GREEN},
        {{0, 55}, 0.9f, RED_UP}, {{40, 58}, 0.35f, ORANGE_DOWN}, {{40, 58}, 0.1f, RED_DOWN}, {{0, 55}, 0.05f, GREEN}};
    for (const auto& [frame, value, zone] : cases) {
        session.device.frame = frame;
        session.device.value = value;
        Game().GetDeviceFor(0)->UpdatableStatus.FrameZoneType = zone;
        Play(10);
        EXPECT_EQ(film->speed > 1, zone == GREEN) << value;
        EXPECT_EQ(wind.volume < 0.05f, zone == GREEN) << value;
    }
}

TEST_F(FilmTest, LoopingOrDisabledFilmDoesNotEndTheSession) {
    settings.GameExitCondition = EBFBGameExitCondition::OnVideoEnded;
    Begin();
    Play(5);
    mode->ControlSettings.Video = {.IsDisabled = true};
    film->loop = false;
    Play(9);
    EXPECT_EQ(ends, 0);
}

TEST_F(FilmTest, ExitButtonIsClearDuringTextsAndFaintDuringFilm) {
    content.user = "ann";
    session.device.calibration = EDeviceCalibrationState::NO_STARTED;
    content.request = "sit down";
    Open("Film");
    Play(9);
    const auto& menu = World::Get().Find<RelaxGameHUD>()->MenuButton->GetObject();
    EXPECT_TRUE(menu.IsActive()) << "visible while a text is shown";
    Accept();
    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::RUNNING; });
    Play(9);
    EXPECT_TRUE(menu.IsActive());
    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::READY; });
    Play(9);
    EXPECT_FALSE(menu.IsActive()) << "hidden during the film";
    const auto &button = hud->idleMenuButton->GetObject(), &picture = *World::Get().FindObject("display");
    for (const auto& [touched, frames, showsClock] :
         {std::tuple(&picture, 2, false), std::tuple(&button, 8, false), std::tuple(&picture, 8, true)}) {
        Touch(*touched, frames);
        EXPECT_EQ(hud->inGameMenu->IsActive(), showsClock) << "only a long touch on the film shows the clock";
    }
    EXPECT_TRUE(menu.IsActive());
    Play(9);
    ASSERT_TRUE(hud->idleMenuButton->GetObject().IsActive());
    hud->idleMenuButton->onClick();
    EXPECT_TRUE(hud->QuitDialogScript->IsShown());
    EXPECT_EQ(hud->quitNote->text, framework::GetString("game_exit_text_short"));
}

TEST_F(FilmTest, CinemaRoomExistsOnlyWhileTheVrViewerIsOn) {
    Begin();
    for (bool isInViewer : {true, false, true, false}) {
        engine::Phone::Get().SetVrFieldOfView(isInViewer ? engine::Phone::typicalVrFieldOfView : 0);
        Play(0.1);
        EXPECT_EQ(World::Get().FindAll<game_host::ViewerScreen>().size(), isInViewer);
    }
}

TEST_F(FilmTest, StaysPausedAfterTheBackgroundUntilTheUserContinues) {
    settings.IsVideoPauseAllowed = false; // concerns only menus
    Begin();
    auto& pause = framework::ApplicationSignals::Instance().AppPause;
    const auto expectPause = [&](bool isPaused, bool showsMessage, const char* when) {
        Frames(1);
        EXPECT_EQ(Status().IsPaused(), isPaused) << when;
        EXPECT_EQ(session.device.isCalibrationPaused, isPaused) << when;
        EXPECT_EQ(hud->pauseOverlay->IsActive(), showsMessage) << when;
    };
    Play(1);
    pause.Raise(AppStatus::PAUSED);
    EXPECT_TRUE(hud->pauseOverlay->IsActive()) << "no frame runs until the application continues";
    EXPECT_FALSE(film->IsPlaying());
    const double time = film->Time();
    engine::Clock::Get().Advance(60);
    EXPECT_NEAR(film->Time(), time, 1e-6);
    mode->ControlSettings.IsVideoPauseAllowed = true;
    pause.Raise(AppStatus::RUNNING);
    expectPause(true, true, "back in the foreground");
    EXPECT_FALSE(film->IsPlaying());
    hud->pauseOverlay->GetInSubtree<widgets::Button>()->onClick();
    expectPause(false, false, "after a tap");
    EXPECT_TRUE(film->IsPlaying());

    pause.Raise(AppStatus::PAUSED);
    pause.Raise(AppStatus::RUNNING);
    hud->OnMenuButton();
    pause.Raise(AppStatus::PAUSED);
    pause.Raise(AppStatus::RUNNING);
    expectPause(true, false, "the question replaces the message");
    hud->QuitDialogScript->acceptButton->onClick();
    expectPause(false, false, "after the question");
    EXPECT_TRUE(film->IsPlaying());
}

TEST_F(FilmTest, LongSensorProblemPlaysASoundForPlayersWithClosedEyes) {
    Begin();
    auto& alert = *hud->sensorAlert->Get<engine::AudioSource>();
    const auto isAlertedWithin = [&](double seconds) {
        for (; seconds > 0 && !alert.IsPlaying(); seconds -= frameTime)
            Frames(1);
        return alert.IsPlaying();
    };
    session.Change([](auto& device) { device.connection = records::EDeviceConnectionState::DEVICE_LOST; });
    hud->OnMenuButton();
    EXPECT_FALSE(isAlertedWithin(20)) << "the user reads the question";
    hud->QuitDialogScript->acceptButton->onClick();
    EXPECT_TRUE(isAlertedWithin(16)) << "the film goes on, so nothing else tells them";
}

TEST_F(FilmTest, PlaysDuringCalibrationAfterAnEarlierBackgroundPause) {
    session.device.calibration = EDeviceCalibrationState::NO_STARTED;
    content.request = "sit down";
    Show();
    framework::ApplicationSignals::Instance().AppPause.Raise(AppStatus::PAUSED);
    framework::ApplicationSignals::Instance().AppPause.Raise(AppStatus::RUNNING);
    Accept();
    Play(0.1);
    EXPECT_TRUE(film->IsPlaying());
    EXPECT_FALSE(game_host::GameEntryPointBase::IsAudioListenerMuted());
}

TEST_F(FilmTest, FilmAndSoundDisabledDuringCalibrationResumeAfterIt) {
    session.device.calibration = EDeviceCalibrationState::NO_STARTED;
    settings.IsVideoInCalibrationEnabled = settings.IsSoundsInCalibrationEnabled = false;
    content.request = "sit down";
    Begin();
    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::RUNNING; });
    Play(0.1);
    hud->OnMenuButton();
    Play(0.1);
    hud->QuitDialogScript->acceptButton->onClick();
    EXPECT_FALSE(film->IsPlaying());
    EXPECT_TRUE(game_host::GameEntryPointBase::IsAudioListenerMuted());
    session.Change([](auto& device) { device.calibration = EDeviceCalibrationState::READY; });
    Play(0.1);
    EXPECT_TRUE(film->IsPlaying());
    EXPECT_FALSE(game_host::GameEntryPointBase::IsAudioListenerMuted());
}

TEST_F(FilmTest, CancelledExitReturnsToTheIntroduction) {
    Open("Film");
    Frames(1);
    hud = World::Get().Find<RelaxGameHUD>();
    hud->OnMenuButton();
    Frames(1);
    hud->QuitDialogScript->acceptButton->onClick();
    EXPECT_TRUE(Status().IsMenuPaused()) << "the training pauses while the user reads";
    Frames(1);
    EXPECT_EQ(hud->IntroduceDialog->Get<widgets::Widget>()->Alpha(), 1);
}

TEST_F(FilmTest, StartsCalibrationOnceTheSignalArrivesIfThereAreNoTexts) {
    session.device.windowFilled = false;
    session.device.calibration = EDeviceCalibrationState::NO_STARTED;
    Open("Film");
    Frames(1);
    const auto& page = *World::Get().Find<RelaxGameHUD>()->IntroduceDialog->dialog;
    EXPECT_TRUE(page.IsShown());
    session.device.windowFilled = true;
    Frames(10);
    EXPECT_EQ(session.device.calibrations, 1);
    EXPECT_FALSE(page.IsShown());
}

TEST_F(FilmTest, ShowsACalibrationThatIsAlreadyRunning) {
    session.device.calibration = EDeviceCalibrationState::RUNNING;
    Open("Film");
    Frames(1);
    EXPECT_TRUE(World::Get().Find<game_host::CalibrationWindowController>());
}

class BrokenPart : public RelaxGameEntryPoint::Controller {
protected:
    void Init() override { throw std::runtime_error("broken"); }
    void DeInit() override {}

    BOOST_DESCRIBE_CLASS(BrokenPart, (EntryGameControllerBase), (), (), ())
};

TEST_F(FilmTest, FailedGameStartShowsErrorAndBackButton) {
    Open("Film");
    auto* entry = World::Get().Find<RelaxGameEntryPoint>();
    entry->gameControllers.push_back(&entry->GetObject().Add<BrokenPart>());
    Frames(2);
    hud = World::Get().Find<RelaxGameHUD>();
    ASSERT_TRUE(hud->error->IsShown());
    EXPECT_FALSE(hud->FullDeviceStatus->GetObject().IsActive()) << "only the error is shown";
    EXPECT_TRUE(framework::RuntimeAppContext::Instance().HasGameStartFailed)
        << "the screen after the game explains the error";
    hud->error->declineButton->onClick();
    EXPECT_TRUE(hud->fader->GetObject().IsActive()) << "the screen fades to black";
}

TEST_F(FilmTest, DamagedFilmShowsAnError) {
    session.device.windowFilled = false;
    Open("Film");
    const auto file = std::filesystem::temp_directory_path() / "damaged.mkv";
    engine::WriteFile(file, std::string("no film"));
    World::Get().Find<engine::VideoPlayer>()->source = file;
    hud = World::Get().Find<RelaxGameHUD>();
    const bool isTold = Eventually([&] { return hud->error->IsShown(); }, [&] { Frames(1); });
    engine::Delete(file);
    ASSERT_TRUE(isTold);

    session.device.windowFilled = true; // would normally start the introduction, but not after an error
    Frames(20);
    EXPECT_FALSE(hud->IntroduceDialog->dialog->IsShown());
    hud->error->declineButton->onClick();
    EXPECT_TRUE(hud->fader->GetObject().IsActive()) << "the screen fades to black";
}

TEST_F(FilmTest, PlaysFirstTrackIfTheChosenOneIsMissing) {
    settings.VideoSoundTrackIndexEN = settings.VideoSoundTrackIndexRU = 7;
    settings.AmbiantSoundOne.IsDisabled = settings.AmbiantSoundTwo.IsDisabled = true;
    Begin();
    EXPECT_TRUE(Hears(400));
    hud->ClickMuteHandler();
    EXPECT_TRUE(Hears(0));
    EXPECT_LT(Ear::Listen(2).left, 1e-3) << "the film stays muted";
}

TEST_F(FilmTest, StaysSilentIfTheUserMutedTheLastGame) {
    framework::RuntimeAppContext::Instance().IsSoundMuted = true;
    Begin();
    EXPECT_LT(Ear::Listen(2).left, 1e-3);
    EXPECT_EQ(hud->MuteImage->sprite, hud->MuteOnSprite);
    hud->ClickMuteHandler();
    EXPECT_GT(Ear::Listen(2).left, 1e-2);
}

TEST_F(FilmTest, ArtifactMutesTheFilm) {
    settings.EnableAudioMuteFromDevice = true;
    settings.VideoSoundTrackIndexEN = 1;
    settings.VideoSoundTrackIndexRU = 0;
    settings.AmbiantSoundOne.IsDisabled = settings.AmbiantSoundTwo.IsDisabled = true;
    Begin();
    EXPECT_TRUE(Hears(900));
    session.Change([](auto& device) { device.artifact = true; });
    EXPECT_TRUE(Hears(0));
    session.Change([](auto& device) { device.artifact = false; });
    EXPECT_TRUE(Hears(900));
}

} // namespace games::relax
