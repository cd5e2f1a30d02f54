#include "training/CalibrationController.h"

#include "devices/DeviceSignals.h"
#include "engine/core/Clock.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Log.h"
#include "engine/core/Rounding.h"
#include "framework/MathUtil.h"

#include <algorithm>

namespace training {

using devices::DeviceDataSignals;
using devices::ECalibrationStatus;
using enum devices::EDeviceCalibrationState;
using engine::Clock;
using engine::RoundHalfEven;
using framework::MathUtil;

/// The warm-up begins when the first value arrives. Until it ends, values aren't collected, and the progress depends
/// only on the time.
static constexpr int64_t warmUpTime = 3 * Clock::second;
static constexpr int64_t dataTimeout = 5 * Clock::second;

CalibrationController::CalibrationController(const records::Methodology& param, const ISessionSensor& sensor,
                                             std::optional<records::EegCalibrationResultParams> externalCalibration)
    : sensor(sensor), externalCalibration(std::move(externalCalibration)),
      state(this->externalCalibration ? READY : NO_STARTED) {
    setNewMethodology(param);
}

void CalibrationController::setNewMethodology(const records::Methodology& value) {
    param = value;
    if (std::ranges::find(param.devTypes, sensor.Type()) == param.devTypes.end())
        engine::Log::Error("[CalibrationController][setNewMethodology] Device type " + engine::EnumName(sensor.Type()) +
                           " is not available!");
    serverCalibration = sensor.Type() == records::EGameDeviceType::Veltra;
    buffer.emplace(param.calibrationWindow > 0 ? param.calibrationWindow : 10, true, true);
}

void CalibrationController::ThrowIfReadOnly() const {
    if (externalCalibration)
        throw CalibrationReadOnlyError("_usedExternalCalibration is true, cant use Framework.CalibrationController");
}

void CalibrationController::setState(devices::EDeviceCalibrationState value) {
    ThrowIfReadOnly();
    state = value;
}

void CalibrationController::RaiseStateChanged(devices::EDeviceCalibrationState value) const {
    stateChanged.Raise(value);
    DeviceDataSignals::Instance().DeviceCalibrationStateChanged.Raise(value);
}

void CalibrationController::setProgress(int value) {
    if (std::exchange(calibrationProgress, value) != value)
        progressChanged.Raise(value);
}

void CalibrationController::startCalibration() {
    if (state != RUNNING)
        restartCalibration();
    RaiseStateChanged(RUNNING);
}

void CalibrationController::restartCalibration() {
    cleanCalibration();
    calibrationTimeStart = Clock::Get().Now();
}

void CalibrationController::Pause() {
    if (state == RUNNING)
        isPaused = true;
}

bool CalibrationController::Resume() {
    if (!std::exchange(isPaused, false))
        return true;
    setState(NO_STARTED);
    return false;
}

void CalibrationController::cleanCalibration() {
    engine::Log::Info("[CalibrationController][cleanCalibration] ");
    DeviceDataSignals::Instance().CalibrationStatusChanged.Raise(ECalibrationStatus::WAIT_DATA);
    hasServerCalibrationBegun = serverCalibrateEnd = firstData = outOfTimeReported = false;
    setState(RUNNING);
    buffer->clear();
    setProgress(0);
}

void CalibrationController::invokeCalibrationRequired() {
    ThrowIfReadOnly();
    auto expected = READY;
    if (!state.compare_exchange_strong(expected, REQUIRED))
        return;
    engine::Post([self = weak_from_this()] {
        if (auto controller = self.lock(); controller && controller->state == REQUIRED)
            controller->RaiseStateChanged(REQUIRED);
    });
}

void CalibrationController::dataPackProcess(std::span<const double> data) {
    if (state != RUNNING || isPaused || TryContinueWarmUp())
        return;
    if (serverCalibration && ServerCalibrationStarter)
        StartServerCalibration();
    if (serverCalibration ? serverCalibrateEnd : sensor.IsElectrodeNormal())
        buffer->add(data);
    UpdateCollectionProgress();
    CompleteIfFilled();
}

/// Starts the calibration of the signal processing. Ignores progress reports that are already queued for the main
/// thread, because they belong to an earlier calibration.
void CalibrationController::StartServerCalibration() {
    std::exchange(ServerCalibrationStarter, nullptr)();
    engine::Post([self = weak_from_this()] {
        if (auto controller = self.lock())
            controller->hasServerCalibrationBegun = true;
    });
}

bool CalibrationController::TryContinueWarmUp() {
    int64_t now = Clock::Get().Now();
    lastDataTime = now;
    if (!firstData) {
        firstData = true;
        DeviceDataSignals::Instance().CalibrationStatusChanged.Raise(ECalibrationStatus::CALIBRATION);
        calibrationTimeStart = now;
    }
    if (std::exchange(outOfTimeReported, false)) // values are arriving again
        DeviceDataSignals::Instance().CalibrationStatusChanged.Raise(ECalibrationStatus::CALIBRATION);
    int64_t elapsed = now - calibrationTimeStart;
    if (elapsed >= warmUpTime)
        return false;
    setProgress(MathUtil::Clamp(int(float(elapsed) / warmUpTime * 100 * 0.15f), 0, 15));
    return true;
}

void CalibrationController::UpdateCollectionProgress() {
    double fraction = double(buffer->totalLength()) / std::max(param.calibrationWindow, 1);
    if (!serverCalibration)
        setProgress(MathUtil::Clamp(RoundHalfEven(fraction * 85) + 16, 15, 100));
    else if (serverCalibrateEnd)
        setProgress(MathUtil::Clamp(RoundHalfEven(fraction * 15) + 85, 85, 100));
}

void CalibrationController::CompleteIfFilled() {
    if (buffer->totalLength() < param.calibrationWindow)
        return;
    setState(READY);
    dataChanged.Raise({buffer->takeSliceCalc(), double(param.calibrationScaleStart)});
    RaiseStateChanged(READY);
}

void CalibrationController::VeltraCalibrationProcess(devices::CalibrationStatusData status) {
    if (state != RUNNING || !serverCalibration || !hasServerCalibrationBegun || serverCalibrateEnd)
        return;
    constexpr double nearlyDone = 0.84;
    double whole = status.Progress * 0.7 + 0.15;
    setProgress(RoundHalfEven(whole * 100));
    serverCalibrateEnd = whole > nearlyDone;
}

void CalibrationController::Update() {
    bool waits = serverCalibration && state == RUNNING && (firstData || serverCalibrateEnd);
    if (!waits || isPaused || outOfTimeReported || Clock::Get().Now() - lastDataTime <= dataTimeout)
        return;
    outOfTimeReported = true;
    DeviceDataSignals::Instance().CalibrationStatusChanged.Raise(ECalibrationStatus::OUT_OF_TIME);
}

} // namespace training
