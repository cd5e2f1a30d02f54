#pragma once

#include "engine/host/Input.h"
#include "game_host/hud/CalibrationWindowController.h"
#include "game_host/hud/DeviceValueStatusView.h"
#include "game_host/hud/VAVFullDeviceStatus.h"
#include "game_host/screen/SensorAlert.h"
#include "games/relax/dialogs/InfoStepsDialog.h"
#include "games/relax/dialogs/TextDialogs.h"
#include "games/relax/flow/RelaxGameMode.h"

#include <tuple>

namespace games::relax {

/// The HUD of a relax scene: introduction, calibration, dialogs, and a menu button that is faint until the user taps
/// the screen.
class RelaxGameHUD : public engine::Component, public IRelaxScreen {
public:
    engine::Ref<game_host::CalibrationWindowController> calibrationWindowController;
    // The members from FullDeviceStatus to idleMenuButton may be null.
    engine::Ref<game_host::VAVFullDeviceStatus> FullDeviceStatus;
    engine::Ref<game_host::DeviceValueStatusView> DeviceValueProgressBar;
    engine::Ref<engine::Object> DebugMenu, SimulationDevicePanel;
    engine::Ref<engine::Object> inGameMenu; ///< shown and hidden by a long press
    /// Shown during the introduction and the calibration, and for a few seconds after the user taps the screen.
    engine::Ref<widgets::Button> MenuButton;
    /// Faint copy of MenuButton in the same position. It stays visible when MenuButton disappears, so that the user can
    /// always see how to leave the game.
    engine::Ref<widgets::Button> idleMenuButton;
    engine::Ref<InfoStepsDialog> IntroduceDialog;
    engine::Ref<InfoDialog> QuitDialogScript;
    engine::Ref<widgets::Label> quitNote; ///< says whether the results will be stored
    engine::Ref<LevelCompleteMenuScript> levelCompleteMenu;
    engine::Ref<ErrorDialog> error;
    engine::Ref<engine::Object> pauseOverlay; ///< shown after the application was in the background, until a tap
    engine::Ref<widgets::Image> MuteImage;
    widgets::SpriteRef MuteOnSprite, MuteOffSprite;
    engine::Ref<widgets::Image> fader;
    engine::Ref<game_host::SensorAlert> sensorAlert;

    void Initialize(RelaxGameEntryPoint& entry) override;
    void ShowError(RelaxGameEntryPoint& entry) override;
    void DeInitialize() override;
    void ShowIntroDialogWithoutBtn(const widgets::LocalizedText& text) override;
    void ShowIntroDialog(const std::vector<widgets::LocalizedText>& texts, engine::Callback<> onContinue) override;
    void SetCalibrationText(const widgets::LocalizedText& text) override;
    void SetCloseBtnEnabled(bool value) override;
    void StartSceneEnd() override;

    void ShowMenu(bool show); ///< shows or hides MenuButton
    void ShowCalibrationStatus(bool isShow, const widgets::LocalizedText& text);
    void SetXrEnabled(bool value);
    void OnMenuButton();
    void ClickMuteHandler();
    void OnPauseEnd();

    void OnCreated() override { HideAll(); }
    void OnFrame(float seconds) override;

private:
    using CalibrationState = records::EDeviceCalibrationState;
    /// All states that FullDeviceStatus shows. The first bool is true if the sensor's signal contains artifacts, the
    /// second if the simulated phone's Bluetooth is on.
    using DeviceState = std::tuple<records::EDeviceConnectionState, records::ESignalState, bool,
                                   records::EDevicePowerState, records::EDeviceElectrodeState, bool>;

    game_host::IGameDevice& Device() const { return *entryPoint->Game()->GetDeviceFor(0); }
    void HideAll();
    engine::Routine FadeIn();
    void PollDevice();
    void PollCalibration();
    void UpdateTextVisibility();
    void UpdateMenuButton(float seconds);
    void OnTouch(const engine::Touch& touch);
    void OnBackKey();
    void UpdateStereoView();
    void UpdateMuteImage();
    void OnApplicationPause(framework::AppStatus status);
    bool IsInstructionShown() const; ///< true while the introduction or the calibration is shown
    bool IsErrorShown() const { return error && error->IsShown(); }
    bool IsDialogOpen() const { return IsErrorShown() || QuitDialogScript->IsShown() || levelCompleteMenu->IsShown(); }
    void OnCalibrationStatus(records::ECalibrationStatus status);
    void OnGameTimeOut();
    void OnContinuePressed();
    void GameStopped();

    engine::Ref<RelaxGameEntryPoint> entryPoint;
    engine::RoutineHandle fadeIn;
    bool isInitialized = false;
    bool isEnding = false;
    bool isMenuButtonAllowed = true; ///< if true, a tap shows the menu button
    float menuTimeLeft = 0; ///< seconds until the menu button disappears
    double touchTime = 0; ///< time at which the last touch began, in seconds
    bool isControlTouched = false; ///< true if the last touch began on a button or an arrow of the keyboard hint
    /// Texts for the next and the current calibration. If a text is empty, the standard text is shown instead.
    widgets::LocalizedText nextCalibrationText, currentCalibrationText;
    CalibrationState calibrationState = CalibrationState::NO_STARTED; ///< state of the calibration at the last poll
    std::optional<DeviceState> lastDeviceState; ///< at the last poll

    BOOST_DESCRIBE_CLASS(RelaxGameHUD, (Component),
                         (calibrationWindowController, FullDeviceStatus, DeviceValueProgressBar, DebugMenu,
                          SimulationDevicePanel, inGameMenu, MenuButton, idleMenuButton, IntroduceDialog,
                          QuitDialogScript, quitNote, levelCompleteMenu, error, pauseOverlay, MuteImage, MuteOnSprite,
                          MuteOffSprite, fader, sensorAlert, OnMenuButton, ClickMuteHandler, OnPauseEnd),
                         (), ())
};

} // namespace games::relax
