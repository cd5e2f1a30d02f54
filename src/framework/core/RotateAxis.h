#pragma once

#include <boost/describe.hpp>
#include <glm/vec3.hpp>

#include <cstdint>

namespace framework::core {

enum class RotateAxis : int32_t { None = 0, X = 1, Y = 2, Z = 3 };
BOOST_DESCRIBE_ENUM(RotateAxis, None, X, Y, Z)

/// Returns the direction of an axis. RotateAxis::None gives the z axis.
inline glm::vec3 DirectionOf(RotateAxis axis) {
    switch (axis) {
    case RotateAxis::X:
        return {1, 0, 0};
    case RotateAxis::Y:
        return {0, 1, 0};
    default:
        return {0, 0, 1};
    }
}

} // namespace framework::core
