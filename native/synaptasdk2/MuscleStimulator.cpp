#include "MuscleStimulator.h"

#include "Failure.h"

#include <cmath>
#include <numbers>

namespace synaptasdk2 {

void MuscleStimulator::Start(double now) {
    if (!stimulationParams)
        throw noStimulationParameters;
    stimulationEndsAt = now + stimulationParams->StimulusDuration;
}

void MuscleStimulator::EnableAssistance() {
    if (!stimulationParams || !assistanceParams)
        throw noStimulationParameters;
    isAssistanceEnabled = true;
}

MiotraStimulatorMAState MuscleStimulator::State(double now) const {
    using enum MiotraStimulatorState;
    auto state = [](bool hasParameters, bool isOn) {
        return !hasParameters ? StimStateNoParams : isOn ? StimStateEnabled : StimStateDisabled;
    };
    return {state(stimulationParams.has_value(), now < stimulationEndsAt),
            state(assistanceParams.has_value(), isAssistanceEnabled)};
}

/// Returns true if assistance is enabled and the arm's speed exceeds a limit: GyroStart while the arm accelerates,
/// GyroStop while it slows down.
bool MuscleStimulator::IsAssisting(const Arm& arm) const {
    if (!isAssistanceEnabled)
        return false;
    double degrees = std::abs(arm.speed) * 180 / std::numbers::pi;
    return degrees > (arm.speed * arm.acceleration > 0 ? assistanceParams->GyroStart : assistanceParams->GyroStop);
}

double MuscleStimulator::VoltageAt(double now, double sampleLength, const Arm& arm) const {
    constexpr double voltPerMilliampere = 1e-3;
    if (now >= stimulationEndsAt && !IsAssisting(arm))
        return 0;
    bool begins = std::floor(now * stimulationParams->Frequency) !=
                  std::floor((now - sampleLength) * stimulationParams->Frequency);
    return begins ? voltPerMilliampere * stimulationParams->Current : 0;
}

} // namespace synaptasdk2
