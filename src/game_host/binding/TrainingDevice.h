#pragma once

#include "game_host/api/IGameDevice.h"
#include "training/DeviceManager.h"

namespace game_host {

/// Gives a game access to a player's sensor. `id` is the player's number. The application supports only one sensor, so
/// all players share it.
class TrainingDevice : public IGameDevice {
public:
    explicit TrainingDevice(int id) : id(id) {}

    int ReadValue() const override { return Manager().ReadValue(); }
    float ReadValueF() const override { return Manager().ReadValueF(); }
    float ReadUnclampedValue() const override { return Manager().ReadUnclampedValue(); }
    records::EFrameZoneType ReadColorGroup() const override { return Manager().ReadColorGroup(); }
    records::Frame ReadCurrentFrame() const override { return Manager().ReadCurrentFrame(); }
    records::Frame ReadFrame(double forTimeSec) const override { return Manager().ReadFrame(forTimeSec); }
    records::Frame ReadFrameCalibration() const override { return Manager().ReadFrameCalibration(); }

    int Id() const override { return id; }
    records::EGameDeviceType Type() const override { return Manager().Type(); }
    records::EDeviceConnectionState ConnectionState() const override { return Manager().ConnectionState(); }
    records::EDeviceElectrodeState ElectrodeState() const override { return Manager().ElectrodeState(); }
    int BatteryValue() const override { return Manager().BatteryValue(); }
    records::EDevicePowerState DevicePowerState() const override { return Manager().DevicePowerState(); }
    records::ESignalState SignalState() const override { return Manager().SignalState(); }
    double LastRawSignal() const override { return Manager().LastRawSignal(); }
    records::EDeviceCalibrationState CalibrationState() const override { return Manager().CalibrationState(); }
    int CalibrationProgress() const override { return Manager().CalibrationProgress(); }
    bool NeedRecalibration() const override { return Manager().NeedRecalibration(); }
    bool IsConnected() const override { return Manager().IsConnected(); }
    bool IsElectrodeNormal() const override { return Manager().IsElectrodeNormal(); }
    bool ArtifactIsActive() const override { return Manager().ArtifactIsActive(); }
    bool SignalWindowFilled() const override { return Manager().SignalWindowFilled(); }
    void StartCalibration() override { Manager().StartCalibration(); }
    void SetCalibrationPaused(bool on) override { Manager().SetCalibrationPaused(on); }

private:
    static training::DeviceManager& Manager() { return *training::DeviceManager::Instance(); }

    int id;
};

} // namespace game_host
