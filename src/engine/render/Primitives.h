#pragma once

#include "engine/render/Mesh.h"

namespace engine {

/// Returns the primitive of that name around the origin, or null for an unknown name. Cube, quad and sphere measure 1,
/// and the quad faces a viewer who looks along z. The plane is 10 wide and deep. Cylinder, cone and capsule are 2 high
/// and 1 wide.
std::shared_ptr<Mesh> MakePrimitive(const std::string& name);

} // namespace engine
