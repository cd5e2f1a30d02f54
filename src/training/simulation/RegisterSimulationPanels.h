#pragma once

namespace training::simulation {

/// Registers the developers' panels for scene files.
void RegisterSimulationPanels();

} // namespace training::simulation
