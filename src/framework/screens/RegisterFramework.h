#pragma once

namespace framework {

/// Registers the framework's components for use in scene files.
void RegisterFramework();

} // namespace framework
