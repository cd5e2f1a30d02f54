#pragma once

namespace app {

/// Registers the components of all folders for use in scene files.
void RegisterAllComponents();

} // namespace app
