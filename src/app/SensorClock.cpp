#include "app/SensorClock.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "synaptasdk2_control.h"

namespace app {

static int64_t Now(void*) {
    return engine::Clock::Get().Now();
}

static void WaitUntil(void*, int64_t time) {
    engine::Clock::Get().SleepUntil(time);
}

void UseEngineClockForSensors() {
    static const synaptasdk2::SimulationClock clock{nullptr, Now, WaitUntil};
    if (!synaptasdk2::setSimulationClock(&clock))
        engine::Log::Error("The sensors keep their own clock");
}

} // namespace app
