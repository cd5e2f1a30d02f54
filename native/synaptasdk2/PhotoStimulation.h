#pragma once

#include "synaptasdk2.h"

#include <optional>
#include <vector>

namespace synaptasdk2 {

/// Simulates the flashes of a photo-stimulator, which runs one program after the other. Times are in seconds.
class PhotoStimulation {
public:
    std::vector<StimulPhase> programs;
    double timeDefer = 0; ///< from the command to the first flash

    /// Synchronizes with an amplifier, which takes half a second.
    void Synchronize(double now) { synchronizedAt = now + 0.5; }
    void Release() { synchronizedAt.reset(); }
    /// Throws if there is no program.
    void Start(double now);
    void Stop() { startedAt.reset(); }

    SensorStimulMode Mode(double now) const;
    /// Returns the flashes per second; 0 while there are none.
    double Frequency(double now) const;

private:
    const StimulPhase* Running(double now) const;

    std::optional<double> synchronizedAt;
    std::optional<double> startedAt;
};

} // namespace synaptasdk2
