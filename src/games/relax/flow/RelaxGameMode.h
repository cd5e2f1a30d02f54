#pragma once

#include "framework/ApplicationSignals.h"
#include "game_host/hud/IDebugRows.h"
#include "games/relax/flow/RelaxGameEntryPoint.h"
#include "records/RelaxSettings.h"

namespace games::relax {

/// Base of what runs in a relax scene. It waits for the sensor's values, shows what the game has to say, lets the value
/// be calibrated, and then lets its media follow it.
class RelaxGameMode : public engine::Component, public game_host::IDebugRows {
public:
    using Media = records::FMultimediaControlSettings;

    records::EGameScreenOrientation sceneOrientation = records::EGameScreenOrientation::LandscapeLeft;
    records::FBFBControlSettings VAVSetting;
    bool isUseSceneControlSettings = false; ///< the scene's own settings hold, whatever the content says

    void Initialize(RelaxGameEntryPoint& entry);
    virtual bool AsksAtEnd() const { return true; } ///< when the time is over; else it ends at once
    virtual bool IsAsking() const { return false; } ///< a question of its own keeps the game paused
    virtual bool CloseQuestion() { return false; } ///< true if there was one that can do without an answer
    void GameStopped(); ///< the person leaves: results are stored
    void SetMenuPaused(bool isPause);
    void SetAudioMute(bool isMuted);
    void MuteByHand(bool isMuted); ///< the person's choice, which nothing else overrules
    bool IsMutedByHand() const { return isMutedByHand; }
    bool IsMuteWanted() const { return isMuteWanted; } ///< by the game, whatever else mutes it meanwhile
    void SetEnabledAudioMuteFromDevice(bool isEnabled) { enabledAudioMuteFromDevice = isEnabled; }

    double GameTime() const { return Status().CurrentGameTime(); }
    double LastCalibrationTime() const { return Status().LastCalibrationTime(); }
    int DataValue() const { return Sampled().DeviceValue; }
    int TopFrameZone() const { return Sampled().TopFrameZone; }
    int BottomFrameZone() const { return Sampled().BottomFrameZone; }
    RelaxGameEntryPoint* EntryPoint() const { return entryPoint; }
    bool IsMenuPaused() const { return Status().IsMenuPaused(); }
    bool IsInGame() const; ///< the match runs, and nothing pauses it

    /// Where a medium belongs that runs from one border to the other. It arrives where the value reaches this part of
    /// the frame.
    float CalculateProgressZoneByCorelation(float minBorder, float maxBorder,
                                            records::EBFBGameToDeviceValueCorrelation correlation,
                                            float maxBorderTargetByFrame) const;
    /// Finds the target anew, and goes one step towards it.
    void RecalculateMultimediaValue(float& currentValue, float& targetValue, float interpolateSpeed,
                                    const Media& config) const;
    static float InterpolateValue(float currentValue, float targetValue, float stepValue);

    void Label(game_host::DebugMenuView&) const override {}
    void Fill(game_host::DebugMenuView& table) const override;

    void OnStarted() override;
    void OnFrame(float seconds) override;
    void OnDestroyed() override;

protected:
    virtual void UpdateRemoteGameSettings() {} ///< takes those that the content has for this game
    virtual void SignCallbacks() {}
    virtual void UnsignCallbacks() {}
    virtual void ShowGameSettingsDialog(engine::Callback<> onSet) {
        onSet();
    } ///< what is to be chosen before the match
    virtual void MatchStateStarting() {}
    virtual void MatchStateStarted() {}
    virtual void Init() {}
    virtual void Deinit() {}
    virtual void PlayedGameUpdated(float) {} ///< each frame of the running match
    virtual void MenuPauseChanged() {}
    void GiveUp(); ///< it can't go on: the person is told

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
    std::vector<widgets::LiveText> CalibrationRequests() const;
    void CalibrateAndStart();
    void StartReady();
    void StartMatch();

    void HoldCalibration(framework::AppStatus status);
    void FollowDevice();
    void OnCalibrationStateChanged(CalibrationState state);
    void BeginMatch();

    engine::Ref<RelaxGameEntryPoint> entryPoint;
    bool isSigned = false; ///< it follows the device
    bool enabledAudioMuteFromDevice = false;
    bool isMutedByHand = false;
    bool isMuteWanted = false;
    CalibrationState calibrationState = CalibrationState::NO_STARTED; ///< when it looked last
    bool hadArtifact = false; ///< likewise

    BOOST_DESCRIBE_CLASS(RelaxGameMode, (Component), (sceneOrientation, VAVSetting, isUseSceneControlSettings), (), ())
};

} // namespace games::relax
