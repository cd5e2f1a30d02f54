#pragma once

#include "engine/render/Bounds.h"

#include <array>

namespace engine {

class Visual;

/// A camera's view of one moment. Places are taken relative to the camera first, so that far from the world's origin
/// nothing trembles.
struct CameraView {
    glm::vec3 position{0};
    glm::vec3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1};
    glm::mat4 toClip{1}; ///< from places relative to the camera
    std::array<glm::vec4, 6> planes{}; ///< of what is in view, relative to the camera; inside is positive
    int layers = -1;

    void FindPlanes();
    bool Sees(const Bounds& bounds) const;
    bool Sees(const Visual& visual) const; ///< also by its layer
};

} // namespace engine
