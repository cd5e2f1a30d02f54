#include "devices/DeviceCalibrator.h"

#include "devices/DeviceProvider.h"
#include "devices/DeviceSignals.h"

namespace devices {

EDeviceCalibrationState DeviceCalibrator::CurrentState() const {
    return UseInGameCalibration ? _device->dataProvider().CalibrationState() : EDeviceCalibrationState::READY;
}

int DeviceCalibrator::CalibrationProgress() const {
    return UseInGameCalibration ? _device->dataProvider().CalibrationProgress() : 100;
}

/// The session may keep this for longer than the sensor's parts live.
std::function<void()> DeviceCalibrator::ServerCalibration() const {
    return [channels = std::weak_ptr(_device->SharedChannels())] {
        if (auto alive = channels.lock(); alive && alive->isInited())
            alive->ServerCalibrationAction();
    };
}

void DeviceCalibrator::StartCalibration() {
    if (!_device->StartSignal(true))
        _device->deviceToAppStateList().Add(DeviceToAppState::NeedToStartSignal);
    _device->dataProvider().StartCalibration(ServerCalibration());
}

void DeviceCalibrator::RestartCalibration() {
    _device->dataProvider().RestartCalibration(ServerCalibration());
}

void DeviceCalibrator::CleanCalibration() {
    _device->dataProvider().CleanCalibration();
}

void DeviceCalibrator::InvokeCalibrationEnd() {
    needReCalibration = false;
    DeviceDataSignals::Instance().DeviceCalibrationStateChanged(EDeviceCalibrationState::READY);
}

} // namespace devices
