#pragma once

#include "engine/render/Bounds.h"

#include <array>

namespace engine {

class Renderer;

/// A snapshot of a camera's view. `toClip` and `planes` apply to positions relative to the camera, because floats are
/// too imprecise far from the world's origin.
struct CameraView {
    glm::vec3 position{0};
    glm::vec3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1};
    glm::mat4 toClip{1}; ///< transforms camera-relative positions to clip space
    /// The planes of the view frustum, relative to the camera. The distance of a point from each plane is positive if
    /// the point is inside the frustum.
    std::array<glm::vec4, 6> planes{};
    int layers = -1;

    void CalculatePlanes();
    bool Sees(const Bounds& bounds) const;
    /// Returns true if the renderer is enabled, in view, and on a layer that the camera draws. Returns false for a
    /// destroyed renderer: its object exists until the end of the frame, but has lost its parents, so it would appear
    /// in a wrong place.
    bool Sees(const Renderer& renderer) const;
};

} // namespace engine
