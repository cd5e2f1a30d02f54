#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

#include <vector>

namespace games::defense {

/// The materials of a creature's solid parts, as copies that no other creature has. Parts that shared one still do, and
/// asking again gives the same ones.
std::vector<engine::MaterialRef> OwnMaterials(engine::Object& creature);

} // namespace games::defense
