#pragma once

#include "devices/DeviceStates.h"
#include "devices/IDeviceChannels.h"
#include "devices/ProviderTempBase.h"

#include <functional>

namespace devices {

/// Starts the calibration of the player's value, a number from 0 to 100 that is calculated from the sensor's signal.
/// Provides the state and the progress of the calibration, which the training session carries out during a game.
class DeviceCalibrator : public ProviderTempBase {
public:
    explicit DeviceCalibrator(IEegCalibration& eegCalibration) : eegCalibration(eegCalibration) {}

    bool UseInGameCalibration = true;

    EDeviceCalibrationState CurrentState() const;
    int CalibrationProgress() const; ///< percent
    bool NeedReCalibration() const { return needReCalibration; }
    IEegCalibration& EegCalibration() const { return eegCalibration; }

    void StartCalibration();
    void RestartCalibration();
    void CleanCalibration();
    void SetReCalibration() { needReCalibration = true; }
    void ResetReCalibration() { needReCalibration = false; }
    void InvokeCalibrationEnd();

private:
    std::function<void()> CalibrationStarter() const;

    bool needReCalibration = false;
    IEegCalibration& eegCalibration;
};

} // namespace devices
