#pragma once

#include "engine/render/Mesh.h"

namespace engine {

/// Returns the primitive with this name, centred on the origin, or null if the name is unknown. Cube, quad and sphere
/// have a size of 1. The quad faces a viewer who looks along z. The plane is 10 wide and deep. Cylinder, cone and
/// capsule are 2 high and 1 wide.
std::shared_ptr<Mesh> MakePrimitive(const std::string& name);

} // namespace engine
