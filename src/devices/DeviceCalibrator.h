#pragma once

#include "devices/DeviceStates.h"
#include "devices/IDeviceChannels.h"
#include "devices/ProviderTempBase.h"

#include <functional>

namespace devices {

/// Makes the training session calibrate at the start of a game. Provides the state and the progress of the calibration.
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
