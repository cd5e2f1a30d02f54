#pragma once

#include "game_host/api/IGameContent.h"
#include "game_host/api/IGameDataControlProvider.h"

namespace game_host {

/// The state of a sensor, which tests can change.
struct DeviceState {
    float value = 0.5f;
    records::Frame frame{40, 60};
    records::EFrameZoneType zone = records::EFrameZoneType::GREEN;
    double frameAskedFor = 0; ///< last argument that the game passed to ReadFrame(), in seconds
    records::EDeviceCalibrationState calibration = records::EDeviceCalibrationState::READY;
    records::EDeviceConnectionState connection = records::EDeviceConnectionState::DEVICE_CONNECTED;
    records::EDeviceElectrodeState electrodes = records::EDeviceElectrodeState::ELECTRODE_NORMAL;
    records::ESignalState signal = records::ESignalState::SIGNAL_QUALITY_NORMAL;
    records::EDevicePowerState power = records::EDevicePowerState::DEVICE_POWER_NORMAL;
    bool artifact = false;
    bool windowFilled = true;
    int calibrationProgress = 0;
    int calibrations = 0; ///< number of calibrations that the game has started
    bool isCalibrationPaused = false;
    /// Takes a game time in seconds, and returns the range that the player's value must reach at this time. Used by
    /// ReadFrame(). If this function is empty, ReadFrame() returns `frame`, as ReadCurrentFrame() always does.
    std::function<records::Frame(double)> course;
};

struct FakeDevice : IGameDevice {
    explicit FakeDevice(DeviceState& state) : state(state) {}

    int ReadValue() const override { return int(state.value * 100); }
    float ReadValueF() const override { return state.value; }
    float ReadUnclampedValue() const override { return state.value; }
    records::EFrameZoneType ReadColorGroup() const override { return state.zone; }
    records::Frame ReadCurrentFrame() const override { return state.frame; }
    records::Frame ReadFrame(double time) const override {
        state.frameAskedFor = time;
        return state.course ? state.course(time) : state.frame;
    }
    records::Frame ReadFrameCalibration() const override { return {0, 100}; }
    int Id() const override { return 0; }
    records::EGameDeviceType Type() const override { return records::EGameDeviceType::Veltra; }
    records::EDeviceConnectionState ConnectionState() const override { return state.connection; }
    records::EDeviceElectrodeState ElectrodeState() const override { return state.electrodes; }
    int BatteryValue() const override { return 100; }
    records::EDevicePowerState DevicePowerState() const override { return state.power; }
    records::ESignalState SignalState() const override { return state.signal; }
    double LastRawSignal() const override { return state.value; }
    records::EDeviceCalibrationState CalibrationState() const override { return state.calibration; }
    int CalibrationProgress() const override { return state.calibrationProgress; }
    bool NeedRecalibration() const override { return false; }
    bool IsConnected() const override { return state.connection == records::EDeviceConnectionState::DEVICE_CONNECTED; }
    bool IsElectrodeNormal() const override {
        return state.electrodes == records::EDeviceElectrodeState::ELECTRODE_NORMAL;
    }
    bool ArtifactIsActive() const override { return state.artifact; }
    bool SignalWindowFilled() const override { return state.windowFilled; }
    void StartCalibration() override { ++state.calibrations; }
    void SetCalibrationPaused(bool on) override { state.isCalibrationPaused = on; }

    DeviceState& state;
};

/// A fake session, which records what the game reports.
struct FakeSession : IGameDataControlProvider {
    struct Item {
        double time;
        records::Frame frame;
        int value;
        bool ready;
        bool operator==(const Item&) const = default;
    };

    DeviceState device;
    records::EGameStatus status = records::EGameStatus::NOT_READY;
    int timeoutMin = 0;
    bool mayStore = false;
    bool isLongEnough = false;
    std::vector<Item> items;
    std::vector<records::AchieveState> achieves;

    void GameStarted() override { SetStatus(records::EGameStatus::STARTED); }
    void GameStopped() override { SetStatus(records::EGameStatus::STOPPED); }
    void SetGameNeedSendStat(bool value) override { mayStore = value; }
    records::EGameStatus GameStatus() const override { return status; }
    bool GameIsPlayed() const override { return status == records::EGameStatus::STARTED; }
    bool IsLongEnoughToStore() const override { return isLongEnough; }
    int GameTimeoutMin() const override { return timeoutMin; }
    bool TrainingModeIsActive() const override { return false; }
    int DevicesCount() const override { return 1; }
    std::unique_ptr<IGameDevice> CreateDevice(int) override { return std::make_unique<FakeDevice>(device); }
    void PushData(double gameTime, records::Frame frame, int value, bool ready) override {
        items.push_back({gameTime, frame, value, ready});
    }
    /// Like the application, stores nothing after the end of the session.
    void SaveAchieveData(const std::vector<records::AchieveState>& list) override {
        if (status != records::EGameStatus::STOPPED)
            achieves = list;
    }

    void SetStatus(records::EGameStatus value) {
        status = value;
        OnGameStatusChanged(value);
    }
    /// Changes the sensor's state, and notifies the game.
    void Change(auto change) {
        change(device);
        OnDeviceChanged();
    }
};

struct FakeContent : IGameContent {
    std::string label, request, settings, user;
    /// Settings of a game that shows images. Null in other games.
    std::shared_ptr<records::FImageGameSettings> pictures;
    std::shared_ptr<records::GameInfo> game = std::make_shared<records::GameInfo>();

    std::string GetGameCalibrationLabel() const override { return label; }
    std::vector<std::string> GetGameCalibrationRequests() const override { return {request}; }
    bool FControlSettingsExists(int) const override { return false; }
    std::shared_ptr<const records::FControlSettings> GetFControlSettings(int) const override { return nullptr; }
    bool FImageSettingsExists(int) const override { return bool(pictures); }
    std::shared_ptr<const records::FImageGameSettings> GetFImageSettings(int) const override { return pictures; }
    std::shared_ptr<const records::GameInfo> SelectedGame() const override { return game; }
    std::string GameSettingsJson() const override { return settings; }
    std::string UserId() const override { return user; }
};

} // namespace game_host
