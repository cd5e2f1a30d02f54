#pragma once

#include "framework/ApplicationSignals.h"
#include "framework/RuntimeAppContext.h"
#include "game_host/hud/IDebugRows.h"
#include "games/relax/flow/RelaxGameEntryPoint.h"
#include "records/RelaxSettings.h"

namespace games::relax {

/// Base class of the games in relax scenes. Waits for the sensor's values, shows the introduction, runs the
/// calibration, then starts the match. Also converts the player's value (0 to 100, calculated from the sensor's signal)
/// to speeds and volumes.
class RelaxGameMode : public engine::Component, public game_host::IDebugRows {
public:
    using MediaSettings = records::FMultimediaControlSettings;

    records::EGameScreenOrientation sceneOrientation = records::EGameScreenOrientation::LandscapeLeft;
    records::FBFBControlSettings VAVSetting;
    /// If true, uses the scene's own settings even if relax-gamesettings.json contains settings for this game.
    bool isUseSceneControlSettings = false;

    void Initialize(RelaxGameEntryPoint& entry);
    /// Returns true if the user is asked whether to continue when the time is up. Otherwise, the game ends at once.
    virtual bool AsksToContinue() const { return true; }
    /// Returns true while the game mode shows its own dialog. The game is paused during this time.
    virtual bool IsDialogOpen() const { return false; }
    /// Closes the game mode's own dialog. Returns false if there is none, or if the user must choose one of its
    /// buttons.
    virtual bool CloseDialog() { return false; }
    void GameStopped(); ///< call when the user leaves; ends the training session and stores its results
    void SetMenuPaused(bool isPause);
    void SetAudioMute(bool isMuted);
    /// SetAudioMute() can't unmute a game that the user has muted.
    void SetMutedByUser(bool isMuted);
    static bool IsMutedByUser() { return framework::RuntimeAppContext::Instance().IsSoundMuted; }
    engine::Event<> onMutedByUserChanged; ///< for the buttons and switches that show IsMutedByUser()
    /// Returns the last value passed to SetAudioMute(). Even if this is false, the game may be muted by the user, or
    /// because of an artifact (a disturbance) in the sensor's signal.
    bool IsAudioMuteSet() const { return isAudioMuteSet; }
    /// Sets whether the game is muted while there is an artifact in the sensor's signal.
    void SetEnabledAudioMuteFromDevice(bool isEnabled) { enabledAudioMuteFromDevice = isEnabled; }

    double GameTime() const { return Status().CurrentGameTime(); }
    double LastCalibrationTime() const { return Status().LastCalibrationTime(); }
    int DataValue() const { return SampledDeviceStatus().DeviceValue; }
    int TopFrameZone() const { return SampledDeviceStatus().TopFrameZone; }
    int BottomFrameZone() const { return SampledDeviceStatus().BottomFrameZone; }
    RelaxGameEntryPoint* EntryPoint() const { return entryPoint; }
    bool IsMenuPaused() const { return Status().IsMenuPaused(); }
    bool IsInGame() const; ///< true from the end of the calibration to the end of the game, except during pauses

    /// Converts the player's value to a speed or volume between minBorder and maxBorder. The result rises with the
    /// player's value, or falls if `correlation` is Backward. The result reaches its limit at `maxBorderTargetByFrame`,
    /// a point in the range that the player's value must reach: 0 is the lower edge, 1 the upper edge.
    float CalculateProgressZoneByCorelation(float minBorder, float maxBorder,
                                            records::EBFBGameToDeviceValueCorrelation correlation,
                                            float maxBorderTargetByFrame) const;
    /// Calculates targetValue from the player's value, and moves currentValue one step towards it.
    void RecalculateMultimediaValue(float& currentValue, float& targetValue, float interpolateSpeed,
                                    const MediaSettings& config) const;
    static float InterpolateValue(float currentValue, float targetValue, float stepValue);

    void SetLabels(game_host::DebugMenuView&) const override {}
    void SetValues(game_host::DebugMenuView& table) const override;

    void OnStarted() override;
    void OnFrame(float seconds) override;
    void OnDestroyed() override;

protected:
    /// Replaces the scene's settings with those from relax-gamesettings.json, if that file has settings for this game.
    /// By default, does nothing.
    virtual void UpdateRemoteGameSettings() {}
    virtual void SignCallbacks() {}
    virtual void UnsignCallbacks() {}
    /// Lets the user choose settings before the match, then calls onSet. By default, calls onSet at once.
    virtual void ShowGameSettingsDialog(engine::Callback<> onSet) { onSet(); }
    virtual void MatchStateStarting() {}
    virtual void MatchStateStarted() {}
    virtual void Init() {}
    virtual void Deinit() {}
    virtual void PlayedGameUpdated(float) {} ///< called in each rendered frame of the match, unless a menu pauses it
    virtual void MenuPauseChanged() {}
    void AbortWithError(); ///< call if the game can't continue

    game_host::IBFBGameProvider& Game() const { return *entryPoint->Game(); }
    game_host::IGameStatus& Status() const { return Game().Status(); }
    game_host::IGameDevice& Device() const { return *Game().GetDeviceFor(0); }

private:
    using CalibrationState = records::EDeviceCalibrationState;

    const game_host::UpdatableGameDeviceStatus& SampledDeviceStatus() const { return Device().UpdatableStatus; }
    void InitGameStatus();
    void DeinitGame();

    void WaitForValues();
    engine::Routine WaitGameReadyRoutine();
    void ShowIntroduction();
    std::vector<widgets::LocalizedText> CalibrationRequestTexts() const;
    void CalibrateAndStart();
    void StartWithoutCalibration();
    void StartMatch();

    void PauseOrResumeCalibration(framework::AppStatus status);
    void PollDevice();
    void OnCalibrationStateChanged(CalibrationState state);
    void SetMatchInProgress();

    engine::Ref<RelaxGameEntryPoint> entryPoint;
    bool isInitialized = false;
    bool enabledAudioMuteFromDevice = false;
    bool isAudioMuteSet = false;
    CalibrationState calibrationState = CalibrationState::NO_STARTED; ///< state of the calibration at the last poll
    bool hadArtifact = false; ///< true if there was an artifact at the last poll

    BOOST_DESCRIBE_CLASS(RelaxGameMode, (Component), (sceneOrientation, VAVSetting, isUseSceneControlSettings), (), ())
};

} // namespace games::relax
