#pragma once

#include "framework/ApplicationSignals.h"
#include "framework/RuntimeAppContext.h"
#include "game_host/screen/GameAudioControl.h"
#include "game_host/screen/IObstaclesManager.h"
#include "game_host/screen/OverlayPanel.h"
#include "game_host/screen/SensorAlert.h"
#include "widgets/ProgressBar.h"

namespace game_host {

/// The overlay of a game. Fades in from black, waits for the sensor's signal, shows the panels for calibration, pause
/// and exit, and leaves the scene when the game ends. The game is paused while a panel is open.
///
/// Scenes include the template `game/Overlay`, in which all references are set. The scene's GameEntryPoint calls Init()
/// and Uninit().
class GameScreen : public engine::Component {
public:
    engine::Ref<widgets::Widget> fader; ///< black image over everything, for fading in and out
    engine::Ref<widgets::Widget> shade; ///< dims the game behind the panels
    engine::Ref<OverlayPanel> pause; ///< shown after the application was in the background
    engine::Ref<OverlayPanel> intro;
    engine::Ref<engine::Object> introButton; ///< visible once the game can begin
    engine::Ref<OverlayPanel> calibrate; ///< shown while the sensor is being calibrated
    engine::Ref<widgets::ProgressBar> progressBar; ///< shows the progress of the calibration
    /// Shows the progress of the calibration in percent. If null, `progressBar` shows the elapsed time instead.
    engine::Ref<widgets::Label> progressLabel;
    engine::Ref<OverlayPanel> calibrateRequired;
    engine::Ref<OverlayPanel> gameTimeout;
    engine::Ref<OverlayPanel> confirmQuit;
    engine::Ref<OverlayPanel> error; ///< shown if a component of the game failed to start
    engine::Ref<widgets::Image> muteImage;
    widgets::SpriteRef muteOnSprite, muteOffSprite;
    engine::Ref<SensorAlert> sensorAlert;
    /// Only used if `progressLabel` is null: seconds from the start of the calibration until `progressBar` is full.
    float noProgressCalibrationCycleTime = 3;

    void Init();
    void Uninit();
    bool IsInited() const { return isInited; }
    static bool IsSoundMuted() { return framework::RuntimeAppContext::Instance().IsSoundMuted; }
    bool GameTimeoutOverlayEnabled() const { return gameTimeout->IsShown(); }
    bool ConfirmQuitOverlayEnabled() const { return confirmQuit->IsShown(); }
    bool IntroOverlayEnabled() const { return intro->IsShown(); }
    void ShowError(); ///< shows a panel from which the user can only leave the game

    // The following functions are called when a button is clicked.

    void OnExit();
    void OnQuitYes(); ///< ends the game; further calls do nothing
    void OnQuitNo() { confirmQuit->Show(false); }
    void OnTimeoutContinue() { gameTimeout->Show(false); }
    void OnCalibrate();
    void OnIntroEnd();
    void OnPauseEnd();
    void OnMute();

    void OnCreated() override;
    void OnFrame(float seconds) override;

private:
    void SetCalibrationTexts();
    void ShowWaitThenIntro();
    void ShowIntroIfNeed();
    void GameTimeoutHandler();
    void OnBackKey();
    void GameStopped();
    void OnApplicationPause(framework::AppStatus status);

    void UpdateObstacles();
    void UpdateCalibration();
    bool IsDialogOpen() const { return confirmQuit->IsShown() || gameTimeout->IsShown() || error->IsShown(); }
    void UpdateCoveredPanels();
    void UpdateShade(float seconds);
    void UpdateMuteImage();
    void UpdateSound(float seconds);
    bool IsWaitingForUser() const;
    bool NeedsPause() const { return IsWaitingForUser() || calibrate->IsShown(); }

    engine::Routine StartSceneRoutine();
    engine::Routine WaitGameReadyRoutine();

    engine::Ref<GameAudioControl> audioController;
    engine::Ref<IObstaclesManager> obstaclesManager;
    engine::RoutineHandle fadeIn;
    std::string calibrationText; ///< text that the calibration panel shows in this game
    bool isInited = false;
    float soundVolume = 1; ///< volume of all sounds while they aren't muted; 0 while the time-out panel is shown
    bool isQuitting = false;

    BOOST_DESCRIBE_CLASS(GameScreen, (Component),
                         (fader, shade, pause, intro, introButton, calibrate, progressBar, progressLabel,
                          calibrateRequired, gameTimeout, confirmQuit, error, muteImage, muteOnSprite, muteOffSprite,
                          sensorAlert, noProgressCalibrationCycleTime, OnExit, OnQuitYes, OnQuitNo, OnTimeoutContinue,
                          OnCalibrate, OnIntroEnd, OnPauseEnd, OnMute),
                         (), ())
};

} // namespace game_host
