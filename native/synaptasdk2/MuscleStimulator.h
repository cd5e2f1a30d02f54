#pragma once

#include "Arm.h"
#include "synaptasdk2.h"

#include <optional>

namespace synaptasdk2 {

/// Sends current through a muscle: for a while on command, or with each movement that it assists. Times are in seconds.
class MuscleStimulator {
public:
    std::optional<MiotraStimulationParams> pulses; ///< current in mA, width in microseconds, frequency in Hz
    std::optional<MiotraMotionAssistantParams> assistance; ///< turns in degrees a second

    /// Both throw without their parameters.
    void Start(double now);
    void StartAssisting();
    void Stop() { endsAt = 0; }
    void StopAssisting() { assists = false; }

    MiotraStimulatorMAState State(double now) const;
    /// What the muscle's electrodes see of it in the sample that ends now, in volt.
    double Pulse(double now, double sampleLength, const Arm& arm) const;

private:
    bool Assists(const Arm& arm) const;

    double endsAt = 0;
    bool assists = false;
};

} // namespace synaptasdk2
