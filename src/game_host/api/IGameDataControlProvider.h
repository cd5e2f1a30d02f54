#pragma once

#include "engine/core/Event.h"
#include "game_host/api/IGameDevice.h"
#include "records/AchieveState.h"
#include "records/EGameStatus.h"

#include <memory>
#include <vector>

namespace game_host {

/// The application's training session, which the host starts, feeds and ends. Raises its events on the main thread.
class IGameDataControlProvider {
public:
    virtual ~IGameDataControlProvider() = default;

    virtual void GameStarted() = 0; ///< starts a session for the selected method and game
    virtual void GameStopped() = 0; ///< ends the session, and stores its results if that was allowed
    virtual void SetGameNeedSendStat(bool value) = 0; ///< allows the results to be stored

    engine::Event<records::EGameStatus> OnGameStatusChanged;
    virtual records::EGameStatus GameStatus() const = 0;
    virtual bool GameIsPlayed() const = 0;
    virtual bool IsLongEnough() const = 0; ///< for its results to be stored
    virtual int GameTimeoutMin() const = 0;
    virtual bool TrainingModeIsActive() const = 0;

    virtual int DevicesCount() const = 0;
    virtual std::unique_ptr<IGameDevice> CreateDevice(int id) = 0;
    engine::Event<> OnDeviceChanged; ///< raised when something changes that a device's readiness depends on
    engine::Event<records::EFrameZoneType> OnFrameZoneChanged;
    engine::Event<records::ECalibrationStatus> OnCalibrationStatusChanged;

    /// Adds one sample of a device. `ready` is false if the sample doesn't count.
    virtual void PushData(double gameTime, records::Frame frame, int value, bool ready) = 0;
    virtual void SaveAchieveData(const std::vector<records::AchieveState>& achieves) = 0;
};

} // namespace game_host
