#include "training/ColumnController.h"

#include <algorithm>
#include <cmath>

namespace training {

using enum devices::EDeviceCalibrationState;

ColumnController::ColumnController(const records::Methodology& param, const CalibrationController& calibration)
    : param(param), calibration(calibration), buffer(param.columnWindow > 0 ? param.columnWindow : 10, false, true),
      value(float(param.columnDefault)), valueRaw(param.columnDefault) {}

bool ColumnController::ShouldRecalculate() const {
    auto state = calibration.getState();
    return state == REQUIRED || state == READY;
}

void ColumnController::dataPackProcess(std::span<const double> data) {
    buffer.add(data);
    if (ShouldRecalculate())
        recalculateValue();
}

double ColumnController::Compute() const {
    using enum records::MethodType;
    double average = buffer.takeSliceCalc().avg;
    switch (param.methodTypes.empty() ? EEG : param.methodTypes.front()) {
    case EMG:
    case EMG_PRAVEL:
        return ColumnOffset + reference.scale * (average / reference.calc.avg);
    case EEG_ALPHA:
    case EEG_BETA:
        return buffer.getTop() * 100;
    case EEG:
        return average;
    default:
        return average + ColumnOffset;
    }
}

/// Computes the player's value. Returns false if too little data has been received or the result isn't finite.
bool ColumnController::recalculateValue() {
    if (buffer.totalLength() < param.columnWindow)
        return false;
    double raw = Compute();
    if (!std::isfinite(raw))
        return false;
    valueRaw = raw;
    value = float(std::clamp(raw, 0.0, 100.0));
    valueChanged.Raise(value);
    return true;
}

void ColumnController::ResetValue() {
    value = float(param.columnDefault);
    valueRaw = param.columnDefault;
}

void ColumnController::OnCalibrationStateChange(devices::EDeviceCalibrationState state) {
    if (state == READY) {
        buffer.clear();
        return;
    }
    ResetValue();
    valueChanged.Raise(value);
}

void ColumnController::OnCalibrationDataChange(const CalibrationSlice& slice) {
    reference = slice;
    ColumnOffset = 0;
    ResetValue();
    buffer.clear();
    if (ShouldRecalculate())
        recalculateValue();
    else
        valueChanged.Raise(value);
}

} // namespace training
