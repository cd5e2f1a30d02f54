#pragma once

#include "engine/core/Event.h"
#include "game_host/api/IGameDevice.h"
#include "records/AchieveState.h"
#include "records/EGameStatus.h"

#include <memory>
#include <vector>

namespace game_host {

/// The application's training session, as the host starts, feeds and ends it. Its events come on the main
/// thread.
class IGameDataControlProvider {
public:
    virtual ~IGameDataControlProvider() = default;

    virtual void GameStarted() = 0; ///< of the selected method and game
    virtual void GameStopped() = 0; ///< and the results are stored
    virtual void SetGameNeedSendStat(bool value) = 0; ///< only with this they may be

    engine::Event<records::EGameStatus> OnGameStatusChanged;
    virtual records::EGameStatus GameStatus() const = 0;
    virtual bool GameIsPlayed() const = 0;
    virtual bool IsLongEnough() const = 0; ///< for its results to be stored
    virtual int GameTimeoutMin() const = 0;
    virtual bool TrainingModeIsActive() const = 0;

    virtual int DevicesCount() const = 0;
    virtual std::unique_ptr<IGameDevice> CreateDevice(int id) = 0;
    engine::Event<> OnDeviceChanged; ///< something that a device's readiness depends on
    engine::Event<records::EFrameZoneType> OnFrameZoneChanged;
    engine::Event<records::ECalibrationStatus> OnCalibrationStatusChanged;

    /// One sample of a device: a moment of the game, what the player saw, and whether it counts.
    virtual void PushData(double gameTime, records::Frame frame, int value, bool ready) = 0;
    virtual void SaveAchieveData(const std::vector<records::AchieveState>& achieves) = 0;
};

} // namespace game_host
