#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

#include <vector>

namespace games::defense {

/// The materials of a creature's lit parts, as copies that no other creature has. Parts that shared one still do, and
/// asking again gives the same ones. Eyes and shades, which no light changes, always look the same.
std::vector<engine::MaterialRef> OwnMaterials(engine::Object& creature);

} // namespace games::defense
