#pragma once

#include "Arm.h"
#include "synaptasdk2.h"

#include <optional>

namespace synaptasdk2 {

/// Simulates a stimulator that sends current through a muscle, either for a set time after a command or during each
/// movement that it assists. Times are in seconds.
class MuscleStimulator {
public:
    std::optional<MiotraStimulationParams> pulses; ///< current in mA, width in microseconds, frequency in Hz
    std::optional<MiotraMotionAssistantParams> assistance; ///< speeds in degrees per second

    void Start(double now); ///< throws a Failure if `pulses` isn't set
    void StartAssisting(); ///< throws a Failure if `pulses` or `assistance` isn't set
    void Stop() { endsAt = 0; }
    void StopAssisting() { assists = false; }

    MiotraStimulatorMAState State(double now) const;
    /// Returns the voltage that the stimulation adds to the muscle signal, for the sample that ends at `now`.
    double Pulse(double now, double sampleLength, const Arm& arm) const;

private:
    bool Assists(const Arm& arm) const;

    double endsAt = 0;
    bool assists = false;
};

} // namespace synaptasdk2
