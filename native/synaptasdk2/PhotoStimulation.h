#pragma once

#include "synaptasdk2.h"

#include <optional>
#include <vector>

namespace synaptasdk2 {

/// The flashes of a photo-stimulator: programs that run one after the other. Times are in seconds.
class PhotoStimulation {
public:
    std::vector<StimulPhase> programs;
    double timeDefer = 0; ///< from the command to the first flash

    /// Keeps time with an amplifier, which takes a moment.
    void Synchronize(double now) { synchronizedAt = now + 0.5; }
    void Release() { synchronizedAt.reset(); }
    /// Throws without a program.
    void Start(double now);
    void Stop() { startedAt.reset(); }

    SensorStimulMode Mode(double now) const;
    /// How many flashes a second; 0 in the dark.
    double Frequency(double now) const;

private:
    const StimulPhase* Running(double now) const;

    std::optional<double> synchronizedAt;
    std::optional<double> startedAt;
};

} // namespace synaptasdk2
