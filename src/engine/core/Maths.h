#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>
#include <string_view>
#include <vector>

/// Geometry in the engine's space: x right, y up, z forward. Euler angles, in degrees, rotate about z, then x, then y.
namespace engine {

using Color = glm::vec4; ///< red, green, blue and alpha, each from 0 to 1

inline float Clamp01(float value) {
    return std::clamp(value, 0.f, 1.f);
}

template <class T>
T Lerp(const T& from, const T& to, float factor) {
    return from + (to - from) * Clamp01(factor);
}
/// Lerp() and Slerp() interpolate between two rotations along the shortest path. Lerp() interpolates linearly and
/// normalises the result. Slerp() rotates at a constant speed.
glm::quat Lerp(const glm::quat& from, const glm::quat& to, float factor);
glm::quat Slerp(const glm::quat& from, const glm::quat& to, float factor);

glm::quat FromEuler(glm::vec3 degrees);
glm::vec3 ToEuler(glm::quat rotation); ///< degrees, each at least 0 and below 360
glm::quat AxisAngle(glm::vec3 axis, float degrees);
glm::quat LookRotation(glm::vec3 forward, glm::vec3 up = {0, 1, 0});

/// Returns the next value on a smooth path from `current` to `target`, which is reached in about `smoothTime` seconds
/// without overshooting. `velocity` keeps the speed between calls, so pass the same variable each time.
float SmoothDamp(float current, float target, float& velocity, float smoothTime, float seconds);
glm::vec3 SmoothDamp(glm::vec3 current, glm::vec3 target, glm::vec3& velocity, float smoothTime, float seconds);

/// Returns a number that moves back and forth between 0 and `length` as `value` grows. `value` is often the time since
/// the application started. It is a double, because with a float, the number would move in steps after some days.
float PingPong(double value, float length);

/// A cubic curve through keys with given slopes, constant before the first key and after the last.
struct Curve {
    struct Key {
        float time = 0;
        float value = 0;
        float slopeIn = 0;
        float slopeOut = 0;
    };
    std::vector<Key> keys = {{0, 0, 0, 0}, {1, 1, 0, 0}};

    float At(float time) const;
    /// Parses keys of the form "time value [slope]", separated by commas.
    static Curve FromText(std::string_view text);
};

} // namespace engine
