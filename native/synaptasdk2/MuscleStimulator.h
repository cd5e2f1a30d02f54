#pragma once

#include "Arm.h"
#include "synaptasdk2.h"

#include <optional>

namespace synaptasdk2 {

/// Simulates a stimulator that sends current through a muscle, either for a set time after a command or during each
/// movement that it assists. Times are in seconds.
class MuscleStimulator {
public:
    std::optional<MiotraStimulationParams> stimulationParams; ///< current in mA, width in microseconds, frequency in Hz
    std::optional<MiotraMotionAssistantParams> assistanceParams; ///< speeds in degrees per second

    void Start(double now); ///< throws a Failure if `stimulationParams` isn't set
    void EnableAssistance(); ///< throws a Failure if `stimulationParams` or `assistanceParams` isn't set
    void Stop() { stimulationEndsAt = 0; }
    void DisableAssistance() { isAssistanceEnabled = false; }

    MiotraStimulatorMAState State(double now) const;
    /// Returns the voltage that the stimulation adds to the muscle signal, for the sample that ends at `now`.
    double VoltageAt(double now, double sampleLength, const Arm& arm) const;

private:
    bool IsAssisting(const Arm& arm) const;

    double stimulationEndsAt = 0;
    bool isAssistanceEnabled = false;
};

} // namespace synaptasdk2
