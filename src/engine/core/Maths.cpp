#include "engine/core/Maths.h"

#include <sstream>
#include <stdexcept>
#include <string>

namespace engine {

glm::quat AxisAngle(glm::vec3 axis, float degrees) {
    return glm::angleAxis(glm::radians(degrees), glm::normalize(axis));
}

glm::quat FromEuler(glm::vec3 degrees) {
    return AxisAngle({0, 1, 0}, degrees.y) * AxisAngle({1, 0, 0}, degrees.x) * AxisAngle({0, 0, 1}, degrees.z);
}

static float ToPositiveDegrees(float radians) {
    float degrees = glm::degrees(radians);
    if (degrees < 0)
        degrees += 360;
    return degrees < 360 ? degrees : 0; // a tiny negative angle plus 360 is rounded to 360
}

glm::vec3 ToEuler(glm::quat rotation) {
    glm::mat3 m = glm::mat3_cast(glm::normalize(rotation));
    float sinX = std::clamp(-m[2][1], -1.f, 1.f);
    if (std::abs(sinX) > 0.99999f)
        return {ToPositiveDegrees(std::asin(sinX)), ToPositiveDegrees(std::atan2(-m[0][2], m[0][0])), 0};
    return {ToPositiveDegrees(std::asin(sinX)), ToPositiveDegrees(std::atan2(m[2][0], m[2][2])),
            ToPositiveDegrees(std::atan2(m[0][1], m[1][1]))};
}

glm::quat LookRotation(glm::vec3 forward, glm::vec3 up) {
    if (glm::dot(forward, forward) < 1e-12f)
        return {1, 0, 0, 0};
    glm::vec3 z = glm::normalize(forward);
    glm::vec3 x = glm::cross(up, z);
    if (glm::dot(x, x) < 1e-12f)
        x = glm::cross(std::abs(z.y) > 0.9f ? glm::vec3(0, 0, -z.y) : glm::vec3(0, 1, 0), z);
    x = glm::normalize(x);
    return glm::quat_cast(glm::mat3(x, glm::cross(z, x), z));
}

glm::quat Lerp(const glm::quat& from, const glm::quat& to, float factor) {
    factor = Clamp01(factor);
    float sign = glm::dot(from, to) < 0 ? -1 : 1;
    return glm::normalize(from * (1 - factor) + to * (sign * factor));
}

glm::quat Slerp(const glm::quat& from, const glm::quat& to, float factor) {
    return glm::slerp(from, to, Clamp01(factor));
}

float SmoothDamp(float current, float target, float& velocity, float smoothTime, float seconds) {
    if (seconds <= 0)
        return current;
    float omega = 2 / std::max(0.0001f, smoothTime);
    float x = omega * seconds;
    float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    float change = current - target;
    float push = (velocity + omega * change) * seconds;
    velocity = (velocity - omega * push) * decay;
    float result = target + (change + push) * decay;
    if ((target - current > 0) == (result > target)) {
        result = target;
        velocity = 0;
    }
    return result;
}

glm::vec3 SmoothDamp(glm::vec3 current, glm::vec3 target, glm::vec3& velocity, float smoothTime, float seconds) {
    for (int i = 0; i < 3; ++i)
        current[i] = SmoothDamp(current[i], target[i], velocity[i], smoothTime, seconds);
    return current;
}

float PingPong(double value, float length) {
    if (length <= 0)
        return 0;
    const double period = 2. * length;
    return length - std::abs(float(value - std::floor(value / period) * period) - length);
}

float Curve::At(float time) const {
    if (keys.empty())
        return 0;
    if (time <= keys.front().time)
        return keys.front().value;
    if (time >= keys.back().time)
        return keys.back().value;
    auto next = std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Key& key) { return t < key.time; });
    const Key &a = *std::prev(next), &b = *next;
    float width = b.time - a.time, t = (time - a.time) / width, t2 = t * t, t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * width * a.slopeOut + (-2 * t3 + 3 * t2) * b.value +
           (t3 - t2) * width * b.slopeIn;
}

Curve Curve::FromText(std::string_view text) {
    Curve curve;
    curve.keys.clear();
    std::istringstream keys{std::string(text)};
    for (std::string part; std::getline(keys, part, ',');) {
        std::istringstream numbers(part);
        Key key;
        if (!(numbers >> key.time >> key.value))
            throw std::invalid_argument("expected \"time value [slope], …\", found \"" + part + "\"");
        numbers >> key.slopeIn;
        key.slopeOut = key.slopeIn;
        curve.keys.push_back(key);
    }
    return curve;
}

} // namespace engine
