#pragma once

namespace training::simulation {

/// Makes the developers' panels known to scene files.
void RegisterSimulationPanels();

} // namespace training::simulation
