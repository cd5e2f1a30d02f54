#pragma once

#include "engine/render/Mesh.h"

namespace engine {

/// The simple solid of that name around the origin; none for an unknown name. Cube, quad and sphere measure 1, the quad
/// faces the viewer who looks along z; the plane is 10 wide and deep; cylinder, cone and capsule are 2 high, 1 wide.
std::shared_ptr<Mesh> MakeSolid(const std::string& name);

} // namespace engine
