#pragma once

#include "devices/DeviceStates.h"
#include "devices/IDeviceSettings.h"
#include "engine/scene/Routine.h"
#include "records/Methodology.h"

#include <functional>
#include <optional>
#include <string>

namespace devices {

/// The functions of the application that device management needs. Called on the main thread, unless noted otherwise.
class IDeviceHost {
public:
    virtual ~IDeviceHost() = default;

    virtual bool GameIsPlayed() const = 0; ///< callable from any thread
    virtual engine::RoutineHandle StartRoutine(engine::Routine routine) = 0;
    virtual void ShowVerifyDevicePopup(std::function<void()> onDone) = 0;
    virtual IDeviceSettings& Settings() = 0; ///< callable from any thread
    virtual std::string UserId() const = 0;
    virtual std::optional<records::Methodology> SelectedMethodology() const = 0;
};

/// Calibrates the player's value in a training session. Call these functions only on the main thread, because they
/// access the session without a lock.
class IPlayerValueCalibration {
public:
    virtual ~IPlayerValueCalibration() = default;

    virtual std::optional<records::Methodology> ActiveMethodology() const = 0;
    virtual EDeviceCalibrationState CalibrationState() const = 0;
    virtual int CalibrationProgress() const = 0;
    /// Starts to calibrate the player's value, a number from 0 to 100 that is calculated from the sensor's signal.
    /// Returns false if there is no training session. `serverCalibration` is called if the sensor is a headband, and
    /// must start the calibration of the signal processing. Despite its name, no server is involved.
    virtual bool StartCalibration(std::function<void()> serverCalibration) = 0;
    virtual bool RestartCalibration(std::function<void()> serverCalibration) = 0;
    virtual bool CleanCalibration() = 0;
};

} // namespace devices
