#include "Sea.h"

#include "engine/core/Clock.h"
#include "engine/scene/Object.h"

#include <numeric>

namespace film {

using glm::vec2;
using glm::vec3;

/// Minimum cosine of the angle between the viewing direction and the direction from the viewer to a face. Faces farther
/// from the middle of the view aren't drawn.
static constexpr float viewConeCosine = 0.6f;

namespace {

struct Wave {
    vec2 direction;
    float length, height;
};
constexpr Wave waves[] = {{{0.8f, 0.6f}, 23, 0.42f},
                          {{0.28f, 0.96f}, 15, 0.27f},
                          {{0.98f, -0.2f}, 9.1f, 0.16f},
                          {{-0.5f, 0.87f}, 5.7f, 0.1f},
                          {{0.6f, -0.8f}, 3.9f, 0.07f}};

} // namespace

void Sea::OnStarted() {
    auto& shown = Get<engine::MeshRenderer>()->mesh;
    still = shown;
    places.resize(still->Vertices().size());
    shown = std::make_shared<engine::Mesh>();
}

vec3 Sea::PositionInWaves(const Vertex& corner, float time) const {
    vec3 place = corner.position;
    const float strength = swell * float(corner.color.r) / 255;
    for (auto& wave : waves) {
        const float turn = 2 * glm::pi<float>() / wave.length;
        const float speed = std::sqrt(9.81f * turn) * 0.55f; // slower than in nature, for a calm sea
        const float phase = glm::dot(wave.direction, vec2(corner.position.x, corner.position.z)) * turn - time * speed;
        place.y += strength * wave.height * std::sin(phase);
        const vec2 aside = wave.direction * strength * wave.height * std::cos(phase);
        place.x += aside.x;
        place.z += aside.y;
    }
    return place;
}

engine::Color Sea::ColorOf(vec3 place, vec3 normal, const Vertex& water) const {
    const vec3 way = place - viewer->transform.Position();
    const float distance = glm::length(way);
    const vec3 sight = way / distance;
    const vec3 mirrored = glm::reflect(sight, normal);
    const float grazing = 1 - std::max(-glm::dot(sight, normal), 0.f);
    const float shine = 0.06f + 0.74f * grazing * grazing * grazing;
    auto color = engine::Lerp(deep, shallow, float(water.color.g) / 255 + place.y * 0.12f);
    color = engine::Lerp(color, engine::Lerp(horizon, zenith, std::max(mirrored.y, 0.f) * 1.6f), shine);
    const float towardsSun = std::max(-glm::dot(mirrored, sunlight->transform.Forward()), 0.f);
    color += sun * sun.a * (0.3f * std::pow(towardsSun, 10.f) + 0.45f * std::pow(towardsSun, 50.f));
    color = engine::Lerp(color, horizon, glm::smoothstep(hazeRange.x, hazeRange.y, distance));
    return glm::clamp(color, 0.f, 1.f);
}

void Sea::OnLateFrame(float) {
    const float time = float(engine::Clock::Get().Time());
    const auto& corners = still->Vertices();
    const auto& triangles = still->Triangles();
    for (size_t i = 0; i < corners.size(); ++i)
        places[i] = PositionInWaves(corners[i], time);
    const auto& eye = viewer->transform;
    faces.clear();
    for (size_t i = 0; i < triangles.size(); i += 3) {
        const vec3 a = places[triangles[i]], b = places[triangles[i + 1]], c = places[triangles[i + 2]];
        const vec3 middle = (a + b + c) / 3.f;
        if (glm::dot(glm::normalize(middle - eye.Position()), eye.Forward()) < viewConeCosine)
            continue;
        const vec3 normal = glm::normalize(glm::cross(b - a, c - a));
        const auto color = ColorOf(middle, normal.y < 0 ? -normal : normal, corners[triangles[i]]);
        for (vec3 place : {a, b, c})
            faces.push_back({.position = place, .color = glm::u8vec4(color * 255.f + 0.5f)});
    }
    std::vector<uint32_t> indices(faces.size());
    std::iota(indices.begin(), indices.end(), 0u);
    Get<engine::MeshRenderer>()->mesh->Set(faces, std::move(indices));
}

} // namespace film
