#pragma once

namespace training::simulation {

/// Registers the components of the developers' panels, so that scene files can use them.
void RegisterSimulationPanels();

} // namespace training::simulation
