#pragma once

namespace framework::core {

/// Registers the components of framework::core, so that scene files can use them.
void RegisterCoreComponents();

} // namespace framework::core
