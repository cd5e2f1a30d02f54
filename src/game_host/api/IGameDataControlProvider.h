#pragma once

#include "engine/core/Event.h"
#include "game_host/api/IGameDevice.h"
#include "records/AchieveState.h"
#include "records/EGameStatus.h"

#include <memory>
#include <vector>

namespace game_host {

/// Controls the application's training session: starts and ends it, and adds samples. All events are raised on the main
/// thread.
class IGameDataControlProvider {
public:
    virtual ~IGameDataControlProvider() = default;

    virtual void GameStarted() = 0; ///< starts a session for the selected training method and game
    /// Ends the session, and stores its results if SetGameNeedSendStat(true) was called.
    virtual void GameStopped() = 0;
    virtual void SetGameNeedSendStat(bool value) = 0; ///< if true, the session's results will be stored

    engine::Event<records::EGameStatus> OnGameStatusChanged;
    virtual records::EGameStatus GameStatus() const = 0;
    virtual bool GameIsPlayed() const = 0;
    virtual bool IsLongEnoughToStore() const = 0; ///< true if the session is long enough for its results to be stored
    virtual int GameTimeoutMin() const = 0;
    virtual bool TrainingModeIsActive() const = 0;

    virtual int DevicesCount() const = 0;
    virtual std::unique_ptr<IGameDevice> CreateDevice(int id) = 0;
    /// Raised when the device's calibration, connection, electrode state or signal quality changes, and when an
    /// artifact begins or ends.
    engine::Event<> OnDeviceChanged;
    engine::Event<records::EFrameZoneType> OnFrameZoneChanged;
    engine::Event<records::ECalibrationStatus> OnCalibrationStatusChanged;

    /// Adds one sample to the training session: the player's value, and the range `frame` that this value must reach.
    /// Time during which `ready` is false doesn't count towards the results.
    virtual void PushData(double gameTime, records::Frame frame, int value, bool ready) = 0;
    virtual void SaveAchieveData(const std::vector<records::AchieveState>& achieves) = 0;
};

} // namespace game_host
