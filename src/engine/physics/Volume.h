#pragma once

#include "engine/core/Maths.h"

#include <optional>

namespace engine {

/// The space a collider takes up: a turned box with every point within `radius` of it. A sphere is a box without size.
struct Volume {
    glm::vec3 center{0};
    glm::mat3 axes{1};
    glm::vec3 half{0};
    float radius = 0;

    glm::vec3 Extents() const; ///< half the size of the upright box around it
    glm::vec3 ClosestCorePoint(glm::vec3 point) const; ///< of the box, without the radius
    bool OverlapsSphere(glm::vec3 point, float sphereRadius) const;
    bool Overlaps(const Volume& other) const; ///< touching alone is none

    struct Hit {
        float distance;
        glm::vec3 normal;
    };
    /// Where a sphere first touches it on its way along the unit vector `direction`; one that begins inside never does.
    std::optional<Hit> Cast(glm::vec3 from, glm::vec3 direction, float sphereRadius, float length) const;

    bool operator==(const Volume&) const = default;
};

} // namespace engine
