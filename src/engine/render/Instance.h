#pragma once

#include "engine/core/Maths.h"

namespace engine {

/// One copy of a mesh to draw, in the memory layout that the shaders expect.
struct Instance {
    glm::vec4 rows[3]; ///< rows of the model matrix, with the position relative to the camera
    Color color{1};

    Instance(const glm::mat4& toWorld, glm::vec3 cameraPosition, Color color) : color(color) {
        glm::vec3 position = glm::vec3(toWorld[3]) - cameraPosition;
        for (int row = 0; row < 3; ++row)
            rows[row] = {toWorld[0][row], toWorld[1][row], toWorld[2][row], position[row]};
    }
};

} // namespace engine
