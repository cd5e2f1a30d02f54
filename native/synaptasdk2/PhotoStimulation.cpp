#include "PhotoStimulation.h"

#include "Failure.h"

namespace synaptasdk2 {

void PhotoStimulation::Start(double now) {
    if (programs.empty())
        throw noStimulationParameters;
    startedAt = now;
}

/// Returns null if no program is running. The pause after a program's flashes is part of the program.
const StimulPhase* PhotoStimulation::RunningProgram(double now) const {
    if (!startedAt || now < *startedAt + timeDefer)
        return nullptr;
    double end = *startedAt + timeDefer;
    for (auto& phase : programs) {
        end += phase.StimulDuration + phase.Pause;
        if (now < end)
            return &phase;
    }
    return nullptr;
}

SensorStimulMode PhotoStimulation::Mode(double now) const {
    using enum SensorStimulMode;
    if (RunningProgram(now))
        return StimulModeStimProgrammRuning;
    if (!synchronizedAt)
        return StimulModeStopped;
    return now < *synchronizedAt ? StimulModePendingSync : StimulModeSynchronized;
}

double PhotoStimulation::Frequency(double now) const {
    auto* running = RunningProgram(now);
    if (!running)
        return 0;
    double begin = *startedAt + timeDefer;
    for (auto* phase = programs.data(); phase != running; ++phase)
        begin += phase->StimulDuration + phase->Pause;
    return now < begin + running->StimulDuration ? running->Frequency : 0;
}

} // namespace synaptasdk2
