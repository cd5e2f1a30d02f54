#pragma once

namespace framework {

/// Registers the framework's components for scene files.
void RegisterFramework();

} // namespace framework
