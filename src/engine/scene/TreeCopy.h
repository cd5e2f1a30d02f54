#pragma once

#include "engine/scene/Object.h"

namespace engine {

/// A copy of the object with all below it, not running yet. References and tied events inside point into the copy.
std::unique_ptr<Object> CopyTree(const Object& original, Scene& scene);

} // namespace engine
