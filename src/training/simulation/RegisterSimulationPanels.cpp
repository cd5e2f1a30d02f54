#include "training/simulation/RegisterSimulationPanels.h"

#include "training/simulation/DeviceSignalMathSimulation.h"
#include "training/simulation/DeviceSignalSimulation.h"
#include "training/simulation/DeviceSimulation.h"
#include "training/simulation/DeviceSimulationEnabler.h"
#include "training/simulation/GameSimulateStarter.h"
#include "training/simulation/SimulationDeviceStage.h"

namespace training::simulation {

void RegisterSimulationPanels() {
    engine::RegisterComponents<DeviceSignalMathSimulation, DeviceSignalSimulation, DeviceSimulation,
                               DeviceSimulationEnabler, SimulationDeviceStage, GameSimulateStarter>();
}

} // namespace training::simulation
