#pragma once

namespace engine {

/// Registers the rendering components, so that scene files can use them. Call this once at start-up.
void RegisterRenderComponents();

} // namespace engine
