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
    bool isUseSceneControlSettings = false; ///< use the scene's own settings, even if the content has some

    void Initialize(RelaxGameEntryPoint& entry);
    virtual bool AsksAtEnd() const { return true; } ///< asks when the time is over; false: ends at once
    virtual bool IsAsking() const { return false; } ///< whether a question of its own keeps the game paused
    virtual bool CloseQuestion() { return false; } ///< closes a question that needs no answer; false if there is none
    void GameStopped(); ///< call when the user leaves: stores the results
    void SetMenuPaused(bool isPause);
    void SetAudioMute(bool isMuted);
    void MuteByHand(bool isMuted); ///< the user's choice; nothing else can unmute the game then
    bool IsMutedByHand() const { return isMutedByHand; }
    bool IsMuteWanted() const { return isMuteWanted; } ///< by the game, whatever else mutes it
    void SetEnabledAudioMuteFromDevice(bool isEnabled) { enabledAudioMuteFromDevice = isEnabled; }

    double GameTime() const { return Status().CurrentGameTime(); }
    double LastCalibrationTime() const { return Status().LastCalibrationTime(); }
    int DataValue() const { return Sampled().DeviceValue; }
    int TopFrameZone() const { return Sampled().TopFrameZone; }
    int BottomFrameZone() const { return Sampled().BottomFrameZone; }
    RelaxGameEntryPoint* EntryPoint() const { return entryPoint; }
    bool IsMenuPaused() const { return Status().IsMenuPaused(); }
    bool IsInGame() const; ///< the match runs, and nothing pauses it

    /// Maps the value to the range between the borders. The end of the range is reached when the value reaches the
    /// given fraction of the target frame.
    float CalculateProgressZoneByCorelation(float minBorder, float maxBorder,
                                            records::EBFBGameToDeviceValueCorrelation correlation,
                                            float maxBorderTargetByFrame) const;
    /// Recalculates the target, and moves the current value one step towards it.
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
    /// Lets the user choose settings before the match, then calls onSet.
    virtual void ShowGameSettingsDialog(engine::Callback<> onSet) { onSet(); }
    virtual void MatchStateStarting() {}
    virtual void MatchStateStarted() {}
    virtual void Init() {}
    virtual void Deinit() {}
    virtual void PlayedGameUpdated(float) {} ///< called in each rendered frame of the running match
    virtual void MenuPauseChanged() {}
    void GiveUp(); ///< ends a game that can't go on, and shows an error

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
    bool isSigned = false; ///< initialized, and polling the device
    bool enabledAudioMuteFromDevice = false;
    bool isMutedByHand = false;
    bool isMuteWanted = false;
    CalibrationState calibrationState = CalibrationState::NO_STARTED; ///< at the last poll
    bool hadArtifact = false; ///< at the last poll

    BOOST_DESCRIBE_CLASS(RelaxGameMode, (Component), (sceneOrientation, VAVSetting, isUseSceneControlSettings), (), ())
};

} // namespace games::relax
