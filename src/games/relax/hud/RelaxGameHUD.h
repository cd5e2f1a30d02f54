#pragma once

#include "engine/host/Input.h"
#include "game_host/hud/CalibrationWindowController.h"
#include "game_host/hud/DeviceValueStatusView.h"
#include "game_host/hud/VAVFullDeviceStatus.h"
#include "games/relax/dialogs/InfoStepsDialog.h"
#include "games/relax/dialogs/TextDialogs.h"
#include "games/relax/flow/RelaxGameMode.h"

#include <tuple>

namespace games::relax {

/// What lies over a relax scene: its texts, the calibration, the questions, and a menu button that rests faintly
/// until a tap brings it. All else waits hidden.
class RelaxGameHUD : public engine::Component, public IRelaxScreen {
public:
    engine::Ref<game_host::CalibrationWindowController> calibrationWindowController;
    engine::Ref<game_host::VAVFullDeviceStatus> FullDeviceStatus; ///< may be left out, as the next four
    engine::Ref<game_host::DeviceValueStatusView> DeviceValueProgressBar;
    engine::Ref<engine::Object> DebugMenu, SimulationDevicePanel;
    engine::Ref<engine::Object> inGameMenu; ///< a long tap opens and closes it
    engine::Ref<widgets::Button> MenuButton;
    engine::Ref<widgets::Button> restingMenu; ///< faint, in its place: whoever wants to leave needn't look for the way
    engine::Ref<InfoStepsDialog> IntroduceDialog;
    engine::Ref<InfoDialog> QuitDialogScript;
    engine::Ref<widgets::Label> quitNote; ///< what becomes of the results
    engine::Ref<LevelCompleteMenuScript> levelCompleteMenu;
    engine::Ref<ErrorDialog> error;
    engine::Ref<engine::Object> pauseOverlay;
    engine::Ref<widgets::Image> MuteImage;
    widgets::SpriteRef MuteOnSprite, MuteOffSprite;
    engine::Ref<widgets::Image> fader;

    void Initialize(RelaxGameEntryPoint& entry) override;
    void ShowError(RelaxGameEntryPoint& entry) override;
    void DeInitialize() override;
    void ShowIntroDialogWithoutBtn(const widgets::LiveText& text) override;
    void ShowIntroDialog(const std::vector<widgets::LiveText>& texts, engine::Callback<> onContinue) override;
    void SetCalibrationText(const widgets::LiveText& text) override;
    void SetCloseBtnEnabled(bool value) override;
    void StartSceneEnd() override;

    void ShowMenu(bool show);
    void ShowCalibrationStatus(bool isShow, const widgets::LiveText& text);
    void SetXrEnabled(bool value);
    void OnMenuButton();
    void ClickMuteHandler();

    void OnCreated() override { HideAll(); }
    void OnFrame(float seconds) override;

private:
    using CalibrationState = records::EDeviceCalibrationState;
    /// What the sensor's panel tells of, the phone's radio last.
    using DeviceState = std::tuple<records::EDeviceConnectionState, records::ESignalState, bool,
                                   records::EDevicePowerState, records::EDeviceElectrodeState, bool>;

    game_host::IGameDevice& Device() const { return *entryPoint->Game()->GetDeviceFor(0); }
    void HideAll();
    engine::Routine FadeIn();
    void FollowDevice();
    void FollowCalibration();
    void CoverTexts();
    void FollowTouches(float seconds);
    void OnTouch(const engine::Touch& touch);
    void OnBackKey();
    void FollowViewer();
    bool IsReading() const; ///< what comes before the game
    bool HasFailed() const { return error && error->IsShown(); }
    bool IsAsking() const { return HasFailed() || QuitDialogScript->IsShown() || levelCompleteMenu->IsShown(); }
    void OnCalibrationStatus(records::ECalibrationStatus status);
    void OnGameTimeOut();
    void OnContinuePressed();
    void GameStopped();

    engine::Ref<RelaxGameEntryPoint> entryPoint;
    engine::RoutineHandle fadeIn;
    bool isInitialized = false;
    bool isEnding = false;
    bool isMenuButtonActive = true; ///< taps may bring it
    float menuTime = 0; ///< seconds until the menu button goes
    double touchTime = 0; ///< when the finger came
    widgets::LiveText calibrationText; ///< for the next calibration alone
    widgets::LiveText ownCalibrationText; ///< the game's, for the running one
    CalibrationState calibrationState = CalibrationState::NO_STARTED; ///< when it looked last
    std::optional<DeviceState> deviceState; ///< likewise

    BOOST_DESCRIBE_CLASS(RelaxGameHUD, (Component),
                         (calibrationWindowController, FullDeviceStatus, DeviceValueProgressBar, DebugMenu,
                          SimulationDevicePanel, inGameMenu, MenuButton, restingMenu, IntroduceDialog, QuitDialogScript,
                          quitNote, levelCompleteMenu, error, pauseOverlay, MuteImage, MuteOnSprite, MuteOffSprite,
                          fader, OnMenuButton, ClickMuteHandler),
                         (), ())
};

} // namespace games::relax
