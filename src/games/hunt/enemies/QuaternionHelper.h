#pragma once

#include "engine/core/Maths.h"

namespace games::hunt {

struct QuaternionHelper {
    static bool IsZero(glm::vec3 way) { return glm::dot(way, way) < 1e-10f; }

    /// Returns the rotation for looking from startPoint to targetPoint, or the identity if they are equal.
    static glm::quat GetRotate(glm::vec3 startPoint, glm::vec3 targetPoint) {
        const glm::vec3 way = targetPoint - startPoint;
        return IsZero(way) ? glm::quat(1, 0, 0, 0) : engine::LookRotation(way);
    }
};

} // namespace games::hunt
