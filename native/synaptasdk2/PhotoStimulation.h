#pragma once

#include "synaptasdk2.h"

#include <optional>
#include <vector>

namespace synaptasdk2 {

/// Simulates the flashes of a photo-stimulator, which runs one program after the other. Times are in seconds.
class PhotoStimulation {
public:
    std::vector<StimulPhase> programs;
    double timeDefer = 0; ///< seconds from the start command to the first flash

    /// Starts to synchronise with an amplifier. This takes half a second.
    void Synchronize(double now) { synchronizedAt = now + 0.5; }
    void Desynchronize() { synchronizedAt.reset(); }
    /// Starts the first program. Throws a Failure if there are no programs.
    void Start(double now);
    void Stop() { startedAt.reset(); }

    SensorStimulMode Mode(double now) const;
    /// Returns the number of flashes per second, or 0 if there are none at the moment.
    double Frequency(double now) const;

private:
    const StimulPhase* RunningProgram(double now) const;

    std::optional<double> synchronizedAt;
    std::optional<double> startedAt;
};

} // namespace synaptasdk2
