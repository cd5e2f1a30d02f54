#pragma once

#include "devices/DeviceStates.h"
#include "engine/core/Event.h"
#include "framework/observable/RingBufferDouble.h"
#include "records/EegCalibration.h"
#include "records/Methodology.h"
#include "training/ISessionServices.h"

#include <atomic>
#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <stdexcept>

namespace training {

/// The result of a calibration: the reference that later values are compared with.
struct CalibrationSlice {
    framework::BufCalculated calc;
    double scale = 0;
};

/// Thrown by functions that would change the state of an external calibration.
class CalibrationFixedError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Calibrates a session: collects a window of valid values, whose average becomes the player's reference. With a
/// headband, the signal processing calibrates itself first, which is shown as progress 15 to 85. Then the window is
/// filled, up to progress 100. With other sensors, only the window is filled.
class CalibrationController : public std::enable_shared_from_this<CalibrationController> {
public:
    CalibrationController(const records::Methodology& param, const ISessionSensor& sensor,
                          std::optional<records::EegCalibrationResultParams> externalCalibration = {});

    engine::Event<const CalibrationSlice&> dataChanged;
    engine::Event<int> progressChanged;
    /// Raised on the main thread, before DeviceDataSignals::DeviceCalibrationStateChanged.
    engine::Event<devices::EDeviceCalibrationState> stateChanged;

    /// Starts the calibration of the signal processing. Called once, when values have arrived for 3 seconds.
    std::function<void()> ServerCalibrationStarter;

    devices::EDeviceCalibrationState getState() const { return state; } ///< can be called on any thread
    /// Returns the external result that replaces this calibration, or nullopt. If there is one, the session is ready
    /// from the start, and changing the state throws a CalibrationFixedError.
    const std::optional<records::EegCalibrationResultParams>& ExternalCalibrationParams() const {
        return externalCalibration;
    }
    int CalibrationProgress() const { return calibrationProgress; }

    /// Applies another method's window and device types from now on. Doesn't change the state.
    void setNewMethodology(const records::Methodology& param);
    void startCalibration(); ///< starts a calibration unless one is running, and reports the state RUNNING
    void restartCalibration();
    /// Pauses the calibration: ignores values until Release(), because the user is distracted, for example by a call.
    void Hold();
    /// Resumes the calibration. Returns false if it must be started again, because the pause was longer than 5 seconds
    /// or the system slept.
    bool Release();
    bool IsHeld() const { return heldSince.has_value(); }
    void cleanCalibration();
    /// Requests a new calibration, because the reference no longer fits the player. Can be called on any thread.
    /// Changes the state at once, and reports it on the main thread.
    void invokeCalibrationRequired();

    void dataPackProcess(std::span<const double> data);
    void VeltraCalibrationProcess(devices::CalibrationStatusData status);
    /// Reports if no more values arrive. Call once per frame.
    void Update();

private:
    void Announce(devices::EDeviceCalibrationState value) const;
    void StartServerCalibration();
    bool IsOpeningTime();
    void UpdateWindowProgress();
    void CompleteIfFilled();
    void CheckIsChangeable() const;
    void setState(devices::EDeviceCalibrationState value);
    void setProgress(int value);

    records::Methodology param;
    const ISessionSensor& sensor;
    const std::optional<records::EegCalibrationResultParams> externalCalibration;
    bool serverCalibration = false; ///< true if the signal processing has to calibrate itself first
    std::atomic<devices::EDeviceCalibrationState> state;
    std::optional<framework::RingBufferDouble> buffer; ///< window of collected values
    int calibrationProgress = 0;
    bool serverCalibrateBegin = false; ///< true if progress reports of the signal processing belong to this calibration
    bool serverCalibrateEnd = false;
    bool firstData = false;
    bool outOfTimeTold = false;
    int64_t calibrationTimeStart = 0; ///< start of the calibration, in the time of engine::Clock like all times here
    int64_t lastDataTime = 0;
    std::optional<int64_t> heldSince;
    int sleepsBefore = 0; ///< number of system sleeps when the calibration started
};

} // namespace training
