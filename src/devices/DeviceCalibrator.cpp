#include "devices/DeviceCalibrator.h"

#include "devices/DeviceProvider.h"
#include "devices/DeviceSignals.h"

namespace devices {

EDeviceCalibrationState DeviceCalibrator::CurrentState() const {
    return UseInGameCalibration ? provider->dataProvider().CalibrationState() : EDeviceCalibrationState::READY;
}

int DeviceCalibrator::CalibrationProgress() const {
    return UseInGameCalibration ? provider->dataProvider().CalibrationProgress() : 100;
}

/// Returns the callback with which the training session calibrates the signal processing. The callback does nothing
/// after the signal processing has been destroyed.
std::function<void()> DeviceCalibrator::ServerCalibration() const {
    return [channels = std::weak_ptr(provider->SharedChannels())] {
        if (auto alive = channels.lock(); alive && alive->isInited())
            alive->ServerCalibrationAction();
    };
}

void DeviceCalibrator::StartCalibration() {
    if (!provider->StartSignal(true))
        provider->deviceToAppStateList().Add(DeviceToAppState::NeedToStartSignal);
    provider->dataProvider().StartCalibration(ServerCalibration());
}

void DeviceCalibrator::RestartCalibration() {
    provider->dataProvider().RestartCalibration(ServerCalibration());
}

void DeviceCalibrator::CleanCalibration() {
    provider->dataProvider().CleanCalibration();
}

void DeviceCalibrator::InvokeCalibrationEnd() {
    needReCalibration = false;
    DeviceDataSignals::Instance().DeviceCalibrationStateChanged(EDeviceCalibrationState::READY);
}

} // namespace devices
