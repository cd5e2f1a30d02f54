#pragma once

namespace startup {

/// Registers the start-up components for use in scene files.
void RegisterStartup();

} // namespace startup
