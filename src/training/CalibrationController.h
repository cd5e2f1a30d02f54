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

/// A state that can't change because the calibration was made elsewhere.
class CalibrationFixedError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Collects a window of good values before the game counts; their average becomes the player's reference.
///
/// With a headband, the signal mathematics calibrate themselves first and report how far they are: progress 15..85,
/// then the window fills to 100. With other sensors the window alone is filled.
class CalibrationController : public std::enable_shared_from_this<CalibrationController> {
public:
    CalibrationController(const records::Methodology& param, const ISessionSensor& sensor,
                          std::optional<records::EegCalibrationResultParams> externalCalibration = {});

    engine::Event<const CalibrationSlice&> dataChanged;
    engine::Event<int> progressChanged;
    /// Main thread. Those outside the session hear it by the global signal, right after.
    engine::Event<devices::EDeviceCalibrationState> stateChanged;

    /// Starts the calibration inside the signal mathematics; called once, after the opening time.
    std::function<void()> ServerCalibrationStarter;

    devices::EDeviceCalibrationState getState() const { return state; } ///< any thread
    /// The result that stands in for this calibration, when there is one. The session is ready from the start then, and
    /// every other state is refused with a CalibrationFixedError.
    const std::optional<records::EegCalibrationResultParams>& ExternalCalibrationParams() const {
        return externalCalibration;
    }
    int CalibrationProgress() const { return calibrationProgress; }

    /// Another method's window and sensors count from here on; the state stays.
    void setNewMethodology(const records::Methodology& param);
    void startCalibration(); ///< and announces it; a running one goes on
    void restartCalibration();
    /// While the person attends to something else, such as a call, their values don't count.
    void Hold();
    /// False when that took longer than a breath, or the phone slept: then it waits for a new start.
    bool Release();
    bool IsHeld() const { return heldSince.has_value(); }
    void cleanCalibration();
    /// The reference that is ready no longer fits the player. From any thread: the state changes at once and is
    /// announced on the main thread.
    void invokeCalibrationRequired();

    void dataPackProcess(std::span<const double> data);
    void VeltraCalibrationProcess(devices::CalibrationStatusData status);
    /// Once a frame: tells when values have stopped coming.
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
    bool serverCalibration = false; ///< the signal mathematics calibrate themselves first
    std::atomic<devices::EDeviceCalibrationState> state;
    std::optional<framework::RingBufferDouble> buffer; ///< the window
    int calibrationProgress = 0;
    bool serverCalibrateBegin = false; ///< what they report is about this calibration
    bool serverCalibrateEnd = false;
    bool firstData = false;
    bool outOfTimeTold = false;
    int64_t calibrationTimeStart = 0; ///< on the clock that nobody sets, as all times here
    int64_t lastDataTime = 0;
    std::optional<int64_t> heldSince;
    int sleepsBefore = 0; ///< of the phone
};

} // namespace training
