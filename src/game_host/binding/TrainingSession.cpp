#include "game_host/binding/TrainingSession.h"

#include "game_host/binding/TrainingDevice.h"

namespace game_host {

using devices::DeviceDataSignals;
using training::DeviceManager;

static DeviceManager& Manager() {
    return *DeviceManager::Instance();
}

void TrainingSession::Subscribe() {
    auto self = shared_from_this();
    auto& signals = DeviceDataSignals::Instance();
    Manager().Data().OnGameStatusChanged.AddUnique({self, &TrainingSession::ForwardGameStatus});
    signals.DeviceFrameZoneTypeChange.AddUnique({self, &TrainingSession::ForwardFrameZone});
    signals.CalibrationStatusChanged.AddUnique({self, &TrainingSession::ForwardCalibrationStatus});
    signals.DeviceCalibrationStateChanged.AddUnique(
        {self, &TrainingSession::ForwardDeviceChange<records::EDeviceCalibrationState>});
    signals.DeviceConnectionStateChanged.AddUnique(
        {self, &TrainingSession::ForwardDeviceChange<records::EDeviceConnectionState>});
    signals.DeviceElectrodeStateChanged.AddUnique(
        {self, &TrainingSession::ForwardDeviceChange<records::EDeviceElectrodeState>});
    signals.DeviceArtifactIsActiveChanged.AddUnique({self, &TrainingSession::ForwardDeviceChange<bool>});
    signals.DeviceSignalQualityChanged.AddUnique({self, &TrainingSession::ForwardDeviceChange<records::ESignalState>});
}

void TrainingSession::GameStarted() {
    Manager().GameStarted();
}

void TrainingSession::GameStopped() {
    Manager().GameStopped();
}

void TrainingSession::SetGameNeedSendStat(bool value) {
    Manager().SetGameNeedSendStat(value);
}

records::EGameStatus TrainingSession::GameStatus() const {
    return Manager().Data().GameStatus();
}

bool TrainingSession::GameIsPlayed() const {
    return Manager().GameIsPlayed();
}

bool TrainingSession::IsLongEnoughToStore() const {
    return Manager().Data().IsLongEnoughToStore();
}

int TrainingSession::GameTimeoutMin() const {
    return Manager().Data().GameTimeoutMin();
}

bool TrainingSession::TrainingModeIsActive() const {
    return Manager().Data().TrainingModeIsActive;
}

int TrainingSession::DevicesCount() const {
    return Manager().Data().DevicesCount();
}

std::unique_ptr<IGameDevice> TrainingSession::CreateDevice(int id) {
    return std::make_unique<TrainingDevice>(id);
}

void TrainingSession::PushData(double gameTime, records::Frame frame, int value, bool ready) {
    Manager().PushData(gameTime, frame.bottom, frame.top, value, ready);
}

void TrainingSession::SaveAchieveData(const std::vector<records::AchieveState>& achieves) {
    Manager().processAchieveData(achieves);
}

} // namespace game_host
