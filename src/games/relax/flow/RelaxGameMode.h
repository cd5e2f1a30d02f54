#pragma once

#include "framework/ApplicationSignals.h"
#include "game_host/hud/IDebugRows.h"
#include "games/relax/flow/RelaxGameEntryPoint.h"
#include "records/RelaxSettings.h"

namespace games::relax {

/// Base of the games in relax scenes. Waits for the sensor's values, shows the introduction, runs the calibration, then
/// makes the media follow the value.
class RelaxGameMode : public engine::Component, public game_host::IDebugRows {
public:
    using Media = records::FMultimediaControlSettings;

    records::EGameScreenOrientation sceneOrientation = records::EGameScreenOrientation::LandscapeLeft;
    records::FBFBControlSettings VAVSetting;
    bool isUseSceneControlSettings = false; ///< if true, uses the scene's own settings even if the content has some

    void Initialize(RelaxGameEntryPoint& entry);
    /// Returns true if the user is asked when the time is over. If false, the game ends at once.
    virtual bool AsksAtEnd() const { return true; }
    /// Returns true while the game shows a question of its own, which pauses the game.
    virtual bool IsAsking() const { return false; }
    /// Closes the game's own question if it needs no answer. Returns false if there was nothing to close.
    virtual bool CloseQuestion() { return false; }
    void GameStopped(); ///< call when the user leaves; ends the session and stores its results
    void SetMenuPaused(bool isPause);
    void SetAudioMute(bool isMuted);
    void MuteByHand(bool isMuted); ///< call when the user mutes or unmutes; nothing else can undo the user's choice
    bool IsMutedByHand() const { return isMutedByHand; }
    /// Returns the last value passed to SetAudioMute(). An artifact can mute the game too.
    bool IsMuteWanted() const { return isMuteWanted; }
    void SetEnabledAudioMuteFromDevice(bool isEnabled) { enabledAudioMuteFromDevice = isEnabled; }

    double GameTime() const { return Status().CurrentGameTime(); }
    double LastCalibrationTime() const { return Status().LastCalibrationTime(); }
    int DataValue() const { return Sampled().DeviceValue; }
    int TopFrameZone() const { return Sampled().TopFrameZone; }
    int BottomFrameZone() const { return Sampled().BottomFrameZone; }
    RelaxGameEntryPoint* EntryPoint() const { return entryPoint; }
    bool IsMenuPaused() const { return Status().IsMenuPaused(); }
    bool IsInGame() const; ///< true while the match runs and nothing pauses it

    /// Maps the value to the range from minBorder to maxBorder, or the reverse, depending on `correlation`. The end of
    /// the range is reached when the value reaches the fraction `maxBorderTargetByFrame` of the target frame.
    float CalculateProgressZoneByCorelation(float minBorder, float maxBorder,
                                            records::EBFBGameToDeviceValueCorrelation correlation,
                                            float maxBorderTargetByFrame) const;
    /// Calculates targetValue from the trained value, and moves currentValue one step towards it.
    void RecalculateMultimediaValue(float& currentValue, float& targetValue, float interpolateSpeed,
                                    const Media& config) const;
    static float InterpolateValue(float currentValue, float targetValue, float stepValue);

    void Label(game_host::DebugMenuView&) const override {}
    void Fill(game_host::DebugMenuView& table) const override;

    void OnStarted() override;
    void OnFrame(float seconds) override;
    void OnDestroyed() override;

protected:
    virtual void UpdateRemoteGameSettings() {} ///< loads the content's settings for this game
    virtual void SignCallbacks() {}
    virtual void UnsignCallbacks() {}
    /// Lets the user choose settings before the match, then calls onSet. By default, there are none to choose.
    virtual void ShowGameSettingsDialog(engine::Callback<> onSet) { onSet(); }
    virtual void MatchStateStarting() {}
    virtual void MatchStateStarted() {}
    virtual void Init() {}
    virtual void Deinit() {}
    virtual void PlayedGameUpdated(float) {} ///< called in each rendered frame of the running match
    virtual void MenuPauseChanged() {}
    void GiveUp(); ///< stops a game that can't continue, and shows an error

    game_host::IBFBGameProvider& Game() const { return *entryPoint->Game(); }
    game_host::IGameStatus& Status() const { return Game().Status(); }
    game_host::IGameDevice& Device() const { return *Game().GetDeviceFor(0); }

private:
    using CalibrationState = records::EDeviceCalibrationState;

    const game_host::UpdatableGameDeviceStatus& Sampled() const { return Device().UpdatableStatus; }
    void InitGameStatus();
    void DeinitGame();

    void WaitForValues();
    engine::Routine WaitGameReadyRoutine();
    void PreLaunch();
    std::vector<widgets::LocalizedText> CalibrationRequests() const;
    void CalibrateAndStart();
    void StartReady();
    void StartMatch();

    void HoldCalibration(framework::AppStatus status);
    void FollowDevice();
    void OnCalibrationStateChanged(CalibrationState state);
    void BeginMatch();

    engine::Ref<RelaxGameEntryPoint> entryPoint;
    bool isSigned = false; ///< true between Initialize() and DeinitGame()
    bool enabledAudioMuteFromDevice = false;
    bool isMutedByHand = false;
    bool isMuteWanted = false;
    CalibrationState calibrationState = CalibrationState::NO_STARTED; ///< state of the calibration at the last poll
    bool hadArtifact = false; ///< true if there was an artifact at the last poll

    BOOST_DESCRIBE_CLASS(RelaxGameMode, (Component), (sceneOrientation, VAVSetting, isUseSceneControlSettings), (), ())
};

} // namespace games::relax
