#pragma once

#include "engine/render/Mesh.h"

namespace engine {

/// Returns the primitive with this name, centred on the origin, or null if the name is unknown. Sizes: cube, quad and
/// sphere 1; plane 10 by 10; cylinder, cone and capsule 2 high and 1 wide. The quad faces a viewer who looks along z.
std::shared_ptr<Mesh> MakePrimitive(const std::string& name);

} // namespace engine
