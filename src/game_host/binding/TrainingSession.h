#pragma once

#include "devices/DeviceSignals.h"
#include "game_host/api/IGameDataControlProvider.h"

namespace game_host {

/// Connects games to the application's training session.
class TrainingSession : public IGameDataControlProvider, public std::enable_shared_from_this<TrainingSession> {
public:
    void Subscribe(); ///< call after creating DeviceManager; further calls do nothing

    void GameStarted() override;
    void GameStopped() override;
    void SetGameNeedSendStat(bool value) override;
    records::EGameStatus GameStatus() const override;
    bool GameIsPlayed() const override;
    bool IsLongEnoughToStore() const override;
    int GameTimeoutMin() const override;
    bool TrainingModeIsActive() const override;
    int DevicesCount() const override;
    std::unique_ptr<IGameDevice> CreateDevice(int id) override;
    void PushData(double gameTime, records::Frame frame, int value, bool ready) override;
    void SaveAchieveData(const std::vector<records::AchieveState>& achieves) override;

private:
    void ForwardGameStatus(records::EGameStatus status) { OnGameStatusChanged(status); }
    template <class State>
    void ForwardDeviceChange(State) {
        OnDeviceChanged();
    }
    void ForwardFrameZone(records::EFrameZoneType zone) { OnFrameZoneChanged(zone); }
    void ForwardCalibrationStatus(records::ECalibrationStatus status) { OnCalibrationStatusChanged(status); }
};

} // namespace game_host
