#pragma once

#include <glm/glm.hpp>

namespace engine {

/// An axis-aligned box.
struct Bounds {
    glm::vec3 center{0};
    glm::vec3 extents{0}; ///< half the size

    static Bounds Between(glm::vec3 min, glm::vec3 max) { return {(min + max) * 0.5f, (max - min) * 0.5f}; }
    glm::vec3 Min() const { return center - extents; }
    glm::vec3 Max() const { return center + extents; }
    Bounds Union(const Bounds& other) const {
        return Between(glm::min(Min(), other.Min()), glm::max(Max(), other.Max()));
    }
    /// Returns the smallest axis-aligned box that contains this box after the transformation.
    Bounds Transformed(const glm::mat4& by) const {
        glm::mat3 axes(by);
        return {glm::vec3(by * glm::vec4(center, 1)),
                glm::abs(axes[0]) * extents.x + glm::abs(axes[1]) * extents.y + glm::abs(axes[2]) * extents.z};
    }
};

} // namespace engine
