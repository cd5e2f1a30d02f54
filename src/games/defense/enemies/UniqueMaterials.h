#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

#include <vector>

namespace games::defense {

/// Gives a creature its own copies of its lit materials, and returns them. Meshes that shared a material share its
/// copy. Later calls return the same copies. Unlit materials, such as those of the eyes, aren't copied.
std::vector<engine::MaterialRef> EnsureUniqueMaterials(engine::Object& creature);

} // namespace games::defense
