#pragma once

namespace engine {

/// Registers the components of this folder for scene files. Call once at start-up.
void RegisterRenderComponents();

} // namespace engine
