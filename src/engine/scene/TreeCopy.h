#pragma once

#include "engine/scene/Object.h"

namespace engine {

/// Returns a copy of the object and its descendants. The caller must add the copy to the scene, and then call
/// UpdateActive(). References and event links between copied objects refer to the copies.
std::unique_ptr<Object> CopyTree(const Object& original, Scene& scene);

} // namespace engine
