#pragma once

#include <glm/glm.hpp>

#include <algorithm>
#include <cmath>

namespace games::defense {

/// Returns the angle between two vectors in degrees, from 0 to 180. Returns 0 if one of the vectors is nearly 0.
inline float AngleBetween(glm::vec3 a, glm::vec3 b) {
    const float lengths = std::sqrt(glm::dot(a, a) * glm::dot(b, b));
    return lengths < 1e-15f ? 0 : glm::degrees(std::acos(std::clamp(glm::dot(a, b) / lengths, -1.f, 1.f)));
}

} // namespace games::defense
