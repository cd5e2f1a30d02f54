#pragma once

namespace framework::core {

/// Registers the components of this folder for scene files.
void RegisterCoreComponents();

} // namespace framework::core
