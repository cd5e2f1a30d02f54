#include "engine/render/Primitives.h"

#include <cmath>
#include <numbers>

namespace engine {

namespace {

using Vertices = std::vector<Mesh::Vertex>;
using Triangles = std::vector<uint32_t>;

constexpr int circleSegmentCount = 24;

/// Adds a rectangular face. `right` and `up` are the vectors from its centre to its right and top edges, as seen from
/// the front.
void AddFace(Vertices& vertices, Triangles& triangles, glm::vec3 center, glm::vec3 right, glm::vec3 up) {
    auto first = uint32_t(vertices.size());
    glm::vec3 normal = glm::normalize(glm::cross(up, right));
    for (glm::vec2 corner : {glm::vec2(0, 0), glm::vec2(0, 1), glm::vec2(1, 1), glm::vec2(1, 0)}) {
        glm::vec3 position = center + right * (corner.x * 2 - 1) + up * (corner.y * 2 - 1);
        vertices.push_back({position, normal, corner});
    }
    for (int index : {0, 1, 2, 0, 2, 3})
        triangles.push_back(first + index);
}

std::shared_ptr<Mesh> Rectangle(glm::vec3 right, glm::vec3 up) {
    Vertices vertices;
    Triangles triangles;
    AddFace(vertices, triangles, glm::vec3(0), right, up);
    return std::make_shared<Mesh>(std::move(vertices), std::move(triangles));
}

std::shared_ptr<Mesh> Cube() {
    Vertices vertices;
    Triangles triangles;
    for (int axis = 0; axis < 3; ++axis)
        for (float side : {-0.5f, 0.5f}) {
            glm::vec3 center(0), right(0), up(0);
            center[axis] = side;
            up[axis == 1 ? 2 : 1] = 0.5f;
            right = glm::cross(center, up) * 2.f;
            AddFace(vertices, triangles, center, right, up);
        }
    return std::make_shared<Mesh>(std::move(vertices), std::move(triangles));
}

/// A ring of vertices around the y axis. Several rings form a solid of revolution.
struct Ring {
    float radius;
    float height;
    glm::vec2 normal; ///< x points outwards, y points upwards
};

std::shared_ptr<Mesh> Revolve(const std::vector<Ring>& rings) {
    Vertices vertices;
    Triangles triangles;
    float bottom = rings.front().height, top = rings.back().height;
    for (auto& ring : rings)
        for (int side = 0; side <= circleSegmentCount; ++side) {
            float angle = float(side) / circleSegmentCount * 2 * std::numbers::pi_v<float>;
            float x = std::sin(angle), z = -std::cos(angle);
            glm::vec3 normal(x * ring.normal.x, ring.normal.y, z * ring.normal.x);
            glm::vec2 uv(float(side) / circleSegmentCount, (ring.height - bottom) / (top - bottom));
            vertices.push_back({{x * ring.radius, ring.height, z * ring.radius}, normal, uv});
        }
    for (uint32_t ring = 0; ring + 1 < rings.size(); ++ring)
        for (uint32_t side = 0; side < circleSegmentCount; ++side) {
            uint32_t low = ring * (circleSegmentCount + 1) + side, high = low + circleSegmentCount + 1;
            for (auto index : {low, high, high + 1, low, high + 1, low + 1})
                triangles.push_back(index);
        }
    return std::make_shared<Mesh>(std::move(vertices), std::move(triangles));
}

/// `length` is that of the cylindrical part. If it is 0, the capsule is a sphere.
std::shared_ptr<Mesh> Capsule(float length) {
    std::vector<Ring> rings;
    constexpr int half = circleSegmentCount / 4;
    for (int step = -half; step <= half; ++step) {
        float angle = float(step) / half * std::numbers::pi_v<float> / 2;
        glm::vec2 normal(std::cos(angle), std::sin(angle));
        if (step == 0 && length > 0)
            rings.push_back({0.5f, -length / 2, normal});
        rings.push_back({normal.x * 0.5f, normal.y * 0.5f + (step < 0 ? -length : length) / 2, normal});
    }
    return Revolve(rings);
}

std::shared_ptr<Mesh> Cone(float topRadius) {
    glm::vec2 side = glm::normalize(glm::vec2(2, 0.5f - topRadius));
    return Revolve({{0, -1, {0, -1}},
                    {0.5f, -1, {0, -1}},
                    {0.5f, -1, side},
                    {topRadius, 1, side},
                    {topRadius, 1, {0, 1}},
                    {0, 1, {0, 1}}});
}

} // namespace

std::shared_ptr<Mesh> MakePrimitive(const std::string& name) {
    if (name == "cube")
        return Cube();
    if (name == "sphere")
        return Capsule(0);
    if (name == "capsule")
        return Capsule(1);
    if (name == "cylinder")
        return Cone(0.5f);
    if (name == "cone")
        return Cone(0);
    if (name == "quad")
        return Rectangle({0.5f, 0, 0}, {0, 0.5f, 0});
    if (name == "plane")
        return Rectangle({5, 0, 0}, {0, 0, 5});
    return nullptr;
}

} // namespace engine
