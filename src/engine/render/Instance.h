#pragma once

#include "engine/core/Maths.h"

namespace engine {

/// One place where a mesh is drawn, as the graphics memory has it.
struct Instance {
    glm::vec4 rows[3]; ///< of the matrix to the world, with the camera as its origin
    Color color{1};

    Instance(const glm::mat4& toWorld, glm::vec3 cameraPosition, Color color) : color(color) {
        glm::vec3 place = glm::vec3(toWorld[3]) - cameraPosition;
        for (int row = 0; row < 3; ++row)
            rows[row] = {toWorld[0][row], toWorld[1][row], toWorld[2][row], place[row]};
    }
};

} // namespace engine
