#include "games/grass/GrassPainter.h"

#include "engine/core/Random.h"
#include "engine/scene/Object.h"

namespace games::grass {

/// World positions and normals of a triangle's corners.
struct GrassPainter::Corners {
    std::array<glm::vec3, 3> positions, normals;

    glm::vec3 Cross() const { return glm::cross(positions[1] - positions[0], positions[2] - positions[0]); }
    float Area() const { return glm::length(Cross()) / 2; }
};

void GrassPainter::OnCreated() {
    if (mesh || !ground || !ground->mesh)
        return;
    const glm::mat4 toWorld = ground->GetTransform().ToWorld();
    const glm::mat3 turned = glm::transpose(glm::inverse(glm::mat3(toWorld)));
    const auto& vertices = ground->mesh->Vertices();
    const auto& triangles = ground->mesh->Triangles();
    engine::Random random(1);
    std::vector<engine::Mesh::Vertex> roots;
    float due = 0; // number of grass tufts to create; the fractional part is carried over to the next triangle
    for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
        Corners corners;
        for (size_t corner = 0; corner < 3; ++corner) {
            const auto& vertex = vertices[triangles[i + corner]];
            corners.positions[corner] = toWorld * glm::vec4(vertex.position, 1);
            corners.normals[corner] = glm::normalize(turned * vertex.normal);
        }
        if (corners.Area() <= 0 || glm::normalize(corners.Cross()).y < 1 - normalLimit)
            continue;
        due += corners.Area() * density;
        AddTufts(corners, std::floor(due), random, roots);
        due -= std::floor(due);
    }
    mesh = std::make_shared<engine::Mesh>(std::move(roots), std::vector<uint32_t>());
}

void GrassPainter::AddTufts(const Corners& corners, float count, engine::Random& random,
                            std::vector<engine::Mesh::Vertex>& roots) {
    const glm::mat4 toLocal = glm::inverse(GetTransform().ToWorld());
    const glm::mat3 turnedBack = glm::transpose(glm::mat3(GetTransform().ToWorld()));
    for (int i = 0; i < int(count) && int(roots.size()) < grassLimit; ++i) {
        float second = random.Value(), third = random.Value();
        if (second + third > 1) {
            second = 1 - second;
            third = 1 - third;
        }
        auto between = [&](const std::array<glm::vec3, 3>& values) {
            return values[0] * (1 - second - third) + values[1] * second + values[2] * third;
        };
        const glm::vec3 darker(random.Range(0.f, rangeR), random.Range(0.f, rangeG), random.Range(0.f, rangeB));
        const glm::vec3 color = glm::clamp(glm::vec3(grassTint) - darker, 0.f, 1.f);
        roots.push_back({glm::vec3(toLocal * glm::vec4(between(corners.positions), 1)),
                         glm::normalize(turnedBack * between(corners.normals)),
                         {sizeWidth, sizeLength},
                         glm::u8vec4(glm::vec4(color, 1) * 255.f)});
    }
}

} // namespace games::grass
