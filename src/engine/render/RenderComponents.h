#pragma once

namespace engine {

/// Makes cameras, lights and all that can be seen known to scene files. Call once at start-up.
void RegisterRenderComponents();

} // namespace engine
