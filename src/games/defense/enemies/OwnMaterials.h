#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

#include <vector>

namespace games::defense {

/// Replaces a creature's lit materials with copies that no other creature uses, and returns the copies. Meshes that
/// shared a material also share its copy. Further calls return the same copies. Unlit materials, such as those of the
/// eyes, aren't copied.
std::vector<engine::MaterialRef> OwnMaterials(engine::Object& creature);

} // namespace games::defense
