#include "engine/physics/Volume.h"

namespace engine {

glm::vec3 Volume::Extents() const {
    return glm::abs(axes[0]) * halfSize.x + glm::abs(axes[1]) * halfSize.y + glm::abs(axes[2]) * halfSize.z + radius;
}

glm::vec3 Volume::ClosestBoxPoint(glm::vec3 point) const {
    glm::vec3 local = (point - center) * axes;
    return center + axes * glm::clamp(local, -halfSize, halfSize);
}

bool Volume::OverlapsSphere(glm::vec3 point, float sphereRadius) const {
    glm::vec3 gap = point - ClosestBoxPoint(point);
    float reach = radius + sphereRadius;
    return glm::dot(gap, gap) < reach * reach || gap == glm::vec3(0);
}

/// Separating axis test: two boxes don't overlap if there is a gap between their projections onto any of 15 axes. These
/// are the three axes of each box, and the nine cross products of an axis of one box and an axis of the other.
static bool BoxesOverlap(const Volume& a, const Volume& b) {
    glm::vec3 between = b.center - a.center;
    auto apart = [&](glm::vec3 line) {
        auto shadow = [&](const Volume& box) { return glm::dot(box.halfSize, glm::abs(line * box.axes)); };
        constexpr float parallel = 1e-6f;
        return glm::dot(line, line) > parallel && std::abs(glm::dot(between, line)) >= shadow(a) + shadow(b);
    };
    for (int i = 0; i < 3; ++i)
        if (apart(a.axes[i]) || apart(b.axes[i]))
            return false;
    for (int i = 0; i < 3; ++i)
        for (int j = 0; j < 3; ++j)
            if (apart(glm::cross(a.axes[i], b.axes[j])))
                return false;
    return true;
}

bool Volume::Overlaps(const Volume& other) const {
    if (other.halfSize == glm::vec3(0))
        return OverlapsSphere(other.center, other.radius);
    if (halfSize == glm::vec3(0))
        return other.OverlapsSphere(center, radius);
    return BoxesOverlap(*this, other);
}

/// Uses conservative advancement: moves the sphere forward in steps that are too short to enter the volume, until it
/// touches the volume.
std::optional<Volume::Hit> Volume::Cast(glm::vec3 from, glm::vec3 direction, float sphereRadius, float length) const {
    if (OverlapsSphere(from, sphereRadius))
        return std::nullopt;
    constexpr int maxSteps = 100;
    const float reach = radius + sphereRadius;
    Hit hit{0, -direction};
    for (int step = 0; step < maxSteps; ++step) {
        glm::vec3 point = from + direction * hit.distance;
        glm::vec3 toPoint = point - ClosestBoxPoint(point);
        float distance = glm::length(toPoint);
        float gap = distance - reach;
        if (gap <= 1e-4f + 1e-6f * hit.distance) {
            if (reach > 0)
                hit.normal = toPoint / distance;
            return hit;
        }
        hit.normal = toPoint / distance;
        float approach = -glm::dot(hit.normal, direction);
        if (approach <= 0)
            return std::nullopt;
        hit.distance += gap / approach;
        if (!(hit.distance <= length))
            return std::nullopt;
    }
    return std::nullopt;
}

} // namespace engine
