#include "device_sdk/SimulatedSensors.h"

#include "device_sdk/SDKApiFactory.h"
#include "engine/core/Clock.h"
#include "engine/core/NativeLibrary.h"
#include "synaptasdk2_control.h"

#include <limits>

namespace device_sdk {

/// Returns the function with this name from the sensor library, or null if the library doesn't have it.
template <class Function>
static Function* Find(const char* entry) {
    static auto* library = new engine::NativeLibrary(SDKApiFactory::LibraryName(engine::Platform::Type()));
    try {
        return library->Find<Function>(entry);
    } catch (const std::exception&) {
        return nullptr;
    }
}

bool SimulatedSensors::RunCommand(const std::string& line) {
    auto* runCommand = Find<decltype(synaptasdk2::runSimulationCommand)>("runSimulationCommand");
    return runCommand && runCommand(line.c_str());
}

double SimulatedSensors::Read(const std::string& name) {
    auto* read = Find<decltype(synaptasdk2::readSimulation)>("readSimulation");
    return read ? read(name.c_str()) : std::numeric_limits<double>::quiet_NaN();
}

bool SimulatedSensors::UseApplicationClock() {
    auto* setClock = Find<decltype(synaptasdk2::setSimulationClock)>("setSimulationClock");
    synaptasdk2::SimulationClock clock = {};
    clock.now = [](void*) { return engine::Clock::Get().Now(); };
    clock.waitUntil = [](void*, int64_t time) { engine::Clock::Get().SleepUntil(time); };
    return setClock && setClock(&clock);
}

} // namespace device_sdk
