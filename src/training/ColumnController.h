#pragma once

#include "engine/core/Event.h"
#include "framework/observable/RingBufferDouble.h"
#include "records/Methodology.h"
#include "training/CalibrationController.h"

namespace training {

/// Computes the player's value (the column), 0..100, from the results of the signal processing. Main thread only.
class ColumnController {
public:
    ColumnController(const records::Methodology& param, const CalibrationController& calibration);

    engine::Event<float> valueChanged;

    float Value() const { return value; }
    double ValueRaw() const { return valueRaw; } ///< player's value, not limited to 0..100
    double ColumnOffset = 0;

    void dataPackProcess(std::span<const double> data); ///< updates the player's value once for the whole pack
    void OnCalibrationStateChange(devices::EDeviceCalibrationState state);
    void OnCalibrationDataChange(const CalibrationSlice& slice);

private:
    bool recalculateValue();
    double Compute() const;
    void ResetValue();
    bool ShouldRecalculate() const;

    const records::Methodology param;
    const CalibrationController& calibration;
    framework::RingBufferDouble buffer;
    CalibrationSlice reference;
    float value;
    double valueRaw;
};

} // namespace training
