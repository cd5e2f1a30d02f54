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

/// Returns a callback that starts the calibration of the signal processing. The callback does nothing after the signal
/// processing has been destroyed.
std::function<void()> DeviceCalibrator::CalibrationStarter() const {
    return [channels = std::weak_ptr(provider->SharedChannels())] {
        if (auto alive = channels.lock(); alive && alive->isInited())
            alive->ServerCalibrationAction();
    };
}

void DeviceCalibrator::StartCalibration() {
    if (!provider->StartSignal(true))
        provider->deviceToAppStateList().Add(DeviceToAppState::NeedToStartSignal);
    provider->dataProvider().StartCalibration(CalibrationStarter());
}

void DeviceCalibrator::RestartCalibration() {
    provider->dataProvider().RestartCalibration(CalibrationStarter());
}

void DeviceCalibrator::CleanCalibration() {
    provider->dataProvider().CleanCalibration();
}

void DeviceCalibrator::InvokeCalibrationEnd() {
    needReCalibration = false;
    DeviceDataSignals::Instance().DeviceCalibrationStateChanged(EDeviceCalibrationState::READY);
}

} // namespace devices
