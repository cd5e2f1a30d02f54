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

/// The reference that later values are compared with.
struct CalibrationSlice {
    framework::BufCalculated calc;
    double scale = 0;
};

/// Thrown by state changes if the calibration was made elsewhere.
class CalibrationFixedError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Collects a window of valid values before the game counts. Their average becomes the player's reference.
///
/// With a headband, the signal processing first calibrates itself, which is shown as progress 15..85; then the window
/// fills up to 100. With other sensors, only the window is filled.
class CalibrationController : public std::enable_shared_from_this<CalibrationController> {
public:
    CalibrationController(const records::Methodology& param, const ISessionSensor& sensor,
                          std::optional<records::EegCalibrationResultParams> externalCalibration = {});

    engine::Event<const CalibrationSlice&> dataChanged;
    engine::Event<int> progressChanged;
    /// Raised on the main thread, before DeviceCalibrationStateChanged of DeviceDataSignals.
    engine::Event<devices::EDeviceCalibrationState> stateChanged;

    /// Starts the calibration of the signal processing. Called once, after the opening time.
    std::function<void()> ServerCalibrationStarter;

    devices::EDeviceCalibrationState getState() const { return state; } ///< any thread
    /// The existing result that replaces this calibration, or nullopt. With it, the session is ready from the start,
    /// and changing the state throws a CalibrationFixedError.
    const std::optional<records::EegCalibrationResultParams>& ExternalCalibrationParams() const {
        return externalCalibration;
    }
    int CalibrationProgress() const { return calibrationProgress; }

    /// Uses another method's window and device types from now on. Keeps the state.
    void setNewMethodology(const records::Methodology& param);
    void startCalibration(); ///< also announces it; a running calibration continues
    void restartCalibration();
    /// Ignores values until Release(), because the user is distracted, for example by a call.
    void Hold();
    /// Returns false if the pause was longer than 5 seconds or the system slept. The calibration must then be started
    /// again.
    bool Release();
    bool IsHeld() const { return heldSince.has_value(); }
    void cleanCalibration();
    /// Requests a new calibration, because the reference no longer fits the player. Any thread: changes the state at
    /// once, and announces it on the main thread.
    void invokeCalibrationRequired();

    void dataPackProcess(std::span<const double> data);
    void VeltraCalibrationProcess(devices::CalibrationStatusData status);
    /// Call once per frame. Reports when values have stopped coming.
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
    bool serverCalibration = false; ///< the signal processing calibrates itself first
    std::atomic<devices::EDeviceCalibrationState> state;
    std::optional<framework::RingBufferDouble> buffer; ///< the window
    int calibrationProgress = 0;
    bool serverCalibrateBegin = false; ///< reports of the signal processing belong to this calibration
    bool serverCalibrateEnd = false;
    bool firstData = false;
    bool outOfTimeTold = false;
    int64_t calibrationTimeStart = 0; ///< on engine::Clock, like all times here
    int64_t lastDataTime = 0;
    std::optional<int64_t> heldSince;
    int sleepsBefore = 0; ///< number of system sleeps when the calibration started
};

} // namespace training
