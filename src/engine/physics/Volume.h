#pragma once

#include "engine/core/Maths.h"

#include <optional>

namespace engine {

/// The space that a collider occupies: a rotated box, and all points within `radius` of the box. For a sphere, the size
/// of the box is 0.
struct Volume {
    glm::vec3 center{0};
    glm::mat3 axes{1};
    glm::vec3 halfSize{0};
    float radius = 0;

    glm::vec3 Extents() const; ///< half the size of the volume's axis-aligned bounding box
    /// Returns the point of the volume's rotated box that is closest to `point`. Ignores the space that `radius` adds
    /// around this box.
    glm::vec3 ClosestBoxPoint(glm::vec3 point) const;
    bool OverlapsSphere(glm::vec3 point, float sphereRadius) const;
    bool Overlaps(const Volume& other) const; ///< false if they only touch

    struct Hit {
        float distance;
        glm::vec3 normal;
    };
    /// Returns where a sphere that moves along the unit vector `direction` first touches the volume. Returns nullopt if
    /// it doesn't touch the volume, or overlaps it at the start.
    std::optional<Hit> Cast(glm::vec3 from, glm::vec3 direction, float sphereRadius, float length) const;

    bool operator==(const Volume&) const = default;
};

} // namespace engine
