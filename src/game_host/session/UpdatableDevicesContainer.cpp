#include "game_host/session/UpdatableDevicesContainer.h"

namespace game_host {

using records::EDeviceCalibrationState;

void UpdatableDevicesContainer::AttachDevices(const std::vector<std::unique_ptr<IGameDevice>>& attached) {
    devices.clear();
    for (auto& device : attached)
        devices.push_back({device.get()});
    ForceUpdateDeviceReady();
}

void UpdatableDevicesContainer::SetTimers(double valueTime, double frameTime) {
    valueUpdateTime = valueTime;
    frameUpdateTime = frameTime;
    RequestDataUpdate();
}

void UpdatableDevicesContainer::RequestDataUpdate() {
    for (auto& entry : devices)
        entry.nextValueTime = entry.nextTargetFrameTime = 0;
}

void UpdatableDevicesContainer::SetFrameZone(records::EFrameZoneType zone) {
    for (auto& entry : devices)
        entry.device->UpdatableStatus.FrameZoneType = zone;
}

bool UpdatableDevicesContainer::MayGameTimePass() const {
    auto& status = game.Status();
    return status.Connection().LastState() == EGameConnectionState::STARTED && !status.IsPaused() &&
           !status.TrainingModeIsActive();
}

bool UpdatableDevicesContainer::IsUsable(const IGameDevice& device) {
    return device.CalibrationState() == EDeviceCalibrationState::READY && device.IsSensorFine();
}

bool UpdatableDevicesContainer::ForceUpdateDeviceReady() {
    if (!game.IsInitialized())
        return false;
    const bool mayTimePass = MayGameTimePass();
    lastDevicesReady = true;
    lastAnyDeviceInCalibration = false;
    for (auto& entry : devices) {
        auto& device = *entry.device;
        device.UpdatableStatus.DeviceReady = mayTimePass && IsUsable(device);
        lastDevicesReady &= device.UpdatableStatus.DeviceReady;
        lastAnyDeviceInCalibration |= device.CalibrationState() == EDeviceCalibrationState::RUNNING;
    }
    return lastDevicesReady;
}

void UpdatableDevicesContainer::UpdateDataValuesTick(double gameTime) {
    for (auto& entry : devices) {
        if (gameTime >= entry.nextValueTime) {
            entry.nextValueTime = gameTime + valueUpdateTime;
            entry.device->UpdatableStatus.DeviceValue = entry.device->ReadValue();
        }
        if (gameTime >= entry.nextTargetFrameTime) {
            entry.nextTargetFrameTime = gameTime + frameUpdateTime;
            UpdateFrame(*entry.device, gameTime);
        }
    }
}

void UpdatableDevicesContainer::UpdateFrame(IGameDevice& device, double gameTime) {
    const auto state = device.CalibrationState();
    if (state != EDeviceCalibrationState::READY && state != EDeviceCalibrationState::RUNNING)
        return;
    const auto frame =
        state == EDeviceCalibrationState::READY ? device.ReadFrame(gameTime) : device.ReadFrameCalibration();
    device.UpdatableStatus.BottomFrameZone = frame.bottom;
    device.UpdatableStatus.TopFrameZone = frame.top;
}

void UpdatableDevicesContainer::DeviceReadyTick(double gameTime) {
    lastDevicesReady = true;
    for (auto& entry : devices) {
        auto& sampled = entry.device->UpdatableStatus;
        lastDevicesReady &= sampled.DeviceReady;
        // When a device stops being ready, the training session receives one last sample with `ready` = false.
        if (sampled.DeviceReady || entry.prevReady) {
            entry.prevReady = sampled.DeviceReady;
            control.PushData(gameTime, {sampled.BottomFrameZone, sampled.TopFrameZone}, sampled.DeviceValue,
                             sampled.DeviceReady);
        }
    }
}

} // namespace game_host
