#include "engine/render/ParticleSystem.h"

#include "engine/scene/SceneFileValue.h"

#include <numbers>

namespace engine {

/// Returns a separate random number generator for visual effects, so that they don't affect the game's random numbers.
static Random& EffectRandom() {
    static Random random(1);
    return random;
}

FloatRange FloatRange::FromText(std::string_view text) {
    auto numbers = ParseNumbers(text);
    if (numbers.empty() || numbers.size() > 2)
        throw SceneError("expected one or two numbers, found \"" + std::string(text) + "\"");
    return {numbers.front(), numbers.back()};
}

ParticleSystem::ParticleSystem() {
    material = Material::Load("transparent");
}

void ParticleSystem::OnEnabled() {
    Renderer::OnEnabled();
    if (!texture && !(material && material->texture))
        texture = Texture::SoftDot();
    RenderRegistry::Get().animated.Add(*this);
    Clear();
    if (playOnEnabled)
        Play();
    UpdateBounds();
}

void ParticleSystem::OnDisabled() {
    RenderRegistry::Get().animated.Remove(*this);
    Renderer::OnDisabled();
}

void ParticleSystem::Play() {
    playing = true;
    time = due = 0;
    for (int i = 0; i < burst; ++i)
        Add();
}

void ParticleSystem::Stop() {
    playing = false;
}

void ParticleSystem::Animate(float seconds) {
    Move(seconds);
    if (playing)
        Emit(seconds);
    UpdateBounds();
}

void ParticleSystem::Emit(float seconds) {
    time += seconds;
    due += rate * seconds;
    for (; due >= 1; --due)
        Add();
    if (time < duration)
        return;
    if (!loop)
        return Stop();
    time = duration > 0 ? std::fmod(time, duration) : 0;
    for (int i = 0; i < burst; ++i)
        Add();
}

void ParticleSystem::Add() {
    if (int(particles.size()) >= limit)
        return;
    Random& random = EffectRandom();
    glm::vec3 inBall = random.InsideUnitSphere(), place, direction(0, 0, 1);
    if (shape == Shape::Box) {
        for (int i = 0; i < 3; ++i)
            place[i] = random.Range(-0.5f, 0.5f);
    } else if (shape == Shape::Sphere) {
        place = inBall * shapeRadius;
        direction = glm::dot(inBall, inBall) > 0 ? glm::normalize(inBall) : direction;
    } else {
        place = glm::vec3(inBall.x, inBall.y, 0) * shapeRadius;
        direction = glm::normalize(glm::vec3(glm::vec2(inBall) * std::tan(glm::radians(shapeAngle)), 1));
    }
    place *= shapeScale;
    auto& transform = GetTransform();
    float scale = 1;
    if (inWorldSpace) {
        place = transform.PointToWorld(place);
        direction = transform.Rotation() * direction;
        scale = glm::abs(transform.Scale().y);
    }
    particles.push_back({place, direction * startSpeed.Pick(random) * scale, 0, lifetime.Pick(random),
                         std::max(0.f, startSize.Pick(random)) * scale, startRotation.Pick(random), spin.Pick(random),
                         startColor});
}

void ParticleSystem::Move(float seconds) {
    for (auto& particle : particles) {
        particle.age += seconds;
        particle.velocity.y -= gravity * seconds;
        particle.position += particle.velocity * seconds;
        particle.rotation += particle.spin * seconds;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
}

void ParticleSystem::UpdateBounds() {
    bounds = {inWorldSpace ? GetTransform().Position() : glm::vec3(0), glm::vec3(0)};
    if (particles.empty())
        return;
    glm::vec3 min = particles[0].position, max = min;
    float largest = 0;
    for (auto& particle : particles) {
        min = glm::min(min, particle.position);
        max = glm::max(max, particle.position);
        largest = std::max(largest, particle.size);
    }
    bounds = Bounds::Between(min - largest, max + largest);
}

void ParticleSystem::AddInstances(const CameraView& view, std::vector<Instance>& instances) const {
    const glm::mat4& world = GetTransform().ToWorld();
    float scale = inWorldSpace ? 1 : glm::length(glm::vec3(world[1]));
    for (auto& particle : particles) {
        float ageFraction = particle.age / particle.lifetime;
        float size = particle.size * scale * sizeCurve.At(ageFraction);
        float angle = particle.rotation * std::numbers::pi_v<float> / 180;
        glm::vec3 right = (view.right * std::cos(angle) + view.up * std::sin(angle)) * size;
        glm::vec3 up = (view.up * std::cos(angle) - view.right * std::sin(angle)) * size;
        glm::vec3 position = inWorldSpace ? particle.position : glm::vec3(world * glm::vec4(particle.position, 1));
        glm::mat4 toWorld(glm::vec4(right, 0), glm::vec4(up, 0), glm::vec4(view.forward, 0), glm::vec4(position, 1));
        instances.emplace_back(toWorld, view.position, color * particle.color * Lerp(Color(1), endColor, ageFraction));
    }
}

} // namespace engine
