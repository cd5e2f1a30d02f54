#include "MuscleStimulator.h"

#include "Failure.h"

#include <cmath>
#include <numbers>

namespace synaptasdk2 {

void MuscleStimulator::Start(double now) {
    if (!pulses)
        throw noParameters;
    endsAt = now + pulses->StimulusDuration;
}

void MuscleStimulator::StartAssisting() {
    if (!pulses || !assistance)
        throw noParameters;
    assists = true;
}

MiotraStimulatorMAState MuscleStimulator::State(double now) const {
    using enum MiotraStimulatorState;
    auto state = [](bool hasParameters, bool isOn) {
        return !hasParameters ? StimStateNoParams : isOn ? StimStateEnabled : StimStateDisabled;
    };
    return {state(pulses.has_value(), now < endsAt), state(assistance.has_value(), assists)};
}

/// Returns true if the stimulator assists the arm's current movement. It does so if the arm's speed exceeds a limit:
/// GyroStart while the arm accelerates, GyroStop while it slows down.
bool MuscleStimulator::Assists(const Arm& arm) const {
    if (!assists)
        return false;
    double degrees = std::abs(arm.speed) * 180 / std::numbers::pi;
    return degrees > (arm.speed * arm.acceleration > 0 ? assistance->GyroStart : assistance->GyroStop);
}

double MuscleStimulator::Pulse(double now, double sampleLength, const Arm& arm) const {
    constexpr double voltPerMilliampere = 1e-3;
    if (now >= endsAt && !Assists(arm))
        return 0;
    bool begins = std::floor(now * pulses->Frequency) != std::floor((now - sampleLength) * pulses->Frequency);
    return begins ? voltPerMilliampere * pulses->Current : 0;
}

} // namespace synaptasdk2
