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

/// The result of a calibration. The average in `calc` is the reference for later signal values.
struct CalibrationSlice {
    framework::BufCalculated calc;
    double scale = 0;
};

/// Thrown on attempts to change the calibration state while the session uses the result of an earlier EEG calibration.
class CalibrationReadOnlyError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Calibrates the calculation of the player's value, a number from 0 to 100. Collects a fixed number of valid signal
/// values, whose average becomes the reference for the calculation. With a headband, the signal processing calibrates
/// itself before signal values are collected.
class CalibrationController : public std::enable_shared_from_this<CalibrationController> {
public:
    CalibrationController(const records::Methodology& param, const ISessionSensor& sensor,
                          std::optional<records::EegCalibrationResultParams> externalCalibration = {});

    engine::Event<const CalibrationSlice&> dataChanged;
    engine::Event<int> progressChanged;
    /// Raised on the main thread, before DeviceDataSignals::DeviceCalibrationStateChanged.
    engine::Event<devices::EDeviceCalibrationState> stateChanged;

    /// Starts the calibration of the signal processing. Called once, 3 seconds after the first value has arrived.
    std::function<void()> ServerCalibrationStarter;

    devices::EDeviceCalibrationState getState() const { return state; } ///< can be called on any thread
    /// Returns the result of an EEG calibration that was done before the session, or nullopt if there was none. If
    /// there is a result, the state is READY from the start, and attempts to change it throw a
    /// CalibrationReadOnlyError.
    const std::optional<records::EegCalibrationResultParams>& ExternalCalibrationParams() const {
        return externalCalibration;
    }
    int CalibrationProgress() const { return calibrationProgress; }

    /// Sets the training method, which determines how many signal values a calibration collects. Discards the values
    /// collected so far, but doesn't change the calibration state.
    void setNewMethodology(const records::Methodology& param);
    void startCalibration(); ///< starts a calibration if none is running; always reports the state RUNNING
    void restartCalibration();
    /// Interrupts a running calibration, for example because the window is minimised. Ignores values until Resume() is
    /// called.
    void Pause();
    /// Returns false if Pause() has interrupted a calibration. It must then be started again.
    bool Resume();
    void cleanCalibration();
    /// Requests a new calibration. Call this when the result of the last calibration no longer fits the player. Can be
    /// called on any thread. Changes the state from READY to REQUIRED at once, and raises stateChanged later on the
    /// main thread. Does nothing in other states.
    void invokeCalibrationRequired();

    void dataPackProcess(std::span<const double> data);
    void VeltraCalibrationProcess(devices::CalibrationStatusData status);
    /// Reports a time-out if a headband sends no values for 5 seconds during its calibration. Call once per rendered
    /// frame.
    void Update();

private:
    void RaiseStateChanged(devices::EDeviceCalibrationState value) const;
    void StartServerCalibration();
    bool TryContinueWarmUp(); ///< returns true until the warm-up has ended
    void UpdateCollectionProgress();
    void CompleteIfFilled();
    void ThrowIfReadOnly() const;
    void setState(devices::EDeviceCalibrationState value);
    void setProgress(int value);

    records::Methodology param;
    const ISessionSensor& sensor;
    const std::optional<records::EegCalibrationResultParams> externalCalibration;
    /// True for headbands. Their signal processing, called "server" here, has to calibrate itself before this class
    /// collects signal values.
    bool serverCalibration = false;
    std::atomic<devices::EDeviceCalibrationState> state;
    /// The signal values that the calibration has collected so far. Their average becomes the result.
    std::optional<framework::RingBufferDouble> buffer;
    int calibrationProgress = 0;
    /// True once the signal processing has begun to calibrate itself. Progress reports that arrive earlier are ignored,
    /// because they belong to a previous calibration.
    bool hasServerCalibrationBegun = false;
    bool serverCalibrateEnd = false;
    bool firstData = false;
    bool outOfTimeReported = false;
    bool isPaused = false; ///< true if Pause() has interrupted a calibration
    int64_t calibrationTimeStart = 0; ///< engine::Clock time in nanoseconds
    int64_t lastDataTime = 0; ///< engine::Clock time in nanoseconds
};

} // namespace training
