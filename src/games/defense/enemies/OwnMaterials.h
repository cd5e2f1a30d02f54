#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

#include <vector>

namespace games::defense {

/// Returns the lit materials of a creature as copies that no other creature uses. Parts that shared a material share
/// its copy, and further calls return the same copies. Unlit materials, such as those of eyes, are left out.
std::vector<engine::MaterialRef> OwnMaterials(engine::Object& creature);

} // namespace games::defense
