#pragma once

#include "engine/core/Random.h"
#include "engine/render/Renderer.h"
#include "engine/render/RenderRegistry.h"

#include <string_view>

namespace engine {

/// A range of random values. In scene files, "2" always gives 2, and "2 5" gives any value from 2 to 5.
struct FloatRange {
    float min = 0;
    float max = 0;

    FloatRange() = default;
    FloatRange(float value) : min(value), max(value) {}
    FloatRange(float min, float max) : min(min), max(max) {}
    float Pick(Random& random) const { return random.Range(min, max); }
    static FloatRange FromText(std::string_view text);
};

/// Emits many small textured quads, for example smoke, sparks or snow. If neither the component nor its material has a
/// texture, the particles are soft dots. Enabling the object removes existing particles.
class ParticleSystem : public Renderer, public Animated {
public:
    enum class Shape {
        Cone, ///< particles start on a disc and spread along z, at an angle of up to `shapeAngle`
        Sphere, ///< particles start inside a sphere and move outwards
        Box, ///< particles start inside a box and move along z
    };

    float duration = 5; ///< seconds until the emission stops, or restarts if `loop` is true
    bool loop = true;
    bool playOnEnabled = true;
    float rate = 10; ///< particles per second
    int burst = 0; ///< number of particles that are emitted at once whenever the emission starts
    int limit = 1000; ///< maximum number of particles at a time
    FloatRange lifetime = 1;
    FloatRange startSpeed = 1;
    FloatRange startSize = 1;
    FloatRange startRotation = 0; ///< degrees
    FloatRange spin = 0; ///< degrees per second
    Color startColor{1};
    Color endColor{1, 1, 1, 0}; ///< colour at the end of a particle's lifetime, multiplied by `startColor`
    /// Size factor over a particle's lifetime. The curve's time is 0 at the start and 1 at the end.
    Curve sizeCurve{{{0, 1, 0, 0}, {1, 1, 0, 0}}};
    float gravity = 0; ///< downward acceleration, in units per second²
    Shape shape = Shape::Cone;
    float shapeRadius = 0.5f;
    float shapeAngle = 15; ///< degrees between a cone's axis and its side
    glm::vec3 shapeScale{1}; ///< scales the emission shape, but not the particles
    bool inWorldSpace = true; ///< if true, existing particles don't move with the object

    ParticleSystem();
    void Play(); ///< restarts the emission and keeps existing particles
    void Stop(); ///< stops the emission and keeps existing particles
    void Clear() { particles.clear(); }
    bool IsPlaying() const { return playing; }
    size_t Count() const { return particles.size(); }

    Bounds LocalBounds() const override { return bounds; }
    Bounds WorldBounds() const override { return inWorldSpace ? bounds : Renderer::WorldBounds(); }
    Mesh* GetMesh() const override { return particles.empty() ? nullptr : quad.get(); }
    void AddInstances(const CameraView& view, std::vector<Instance>& instances) const override;
    void Animate(float seconds) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Particle {
        glm::vec3 position;
        glm::vec3 velocity;
        float age;
        float lifetime;
        float size;
        float rotation;
        float spin;
        Color color;
    };

    void Emit(float seconds);
    void Add();
    void Move(float seconds);
    void UpdateBounds();

    std::vector<Particle> particles;
    Bounds bounds; ///< bounds of all particles, in world space if `inWorldSpace` is true, otherwise in local space
    MeshRef quad = Mesh::Load("quad");
    bool playing = false;
    float time = 0;
    float due = 0; ///< number of particles to emit; the fraction is kept for the next frame

    BOOST_DESCRIBE_NESTED_ENUM(Shape, Cone, Sphere, Box)
    BOOST_DESCRIBE_CLASS(ParticleSystem, (Renderer),
                         (duration, loop, playOnEnabled, rate, burst, limit, lifetime, startSpeed, startSize,
                          startRotation, spin, startColor, endColor, sizeCurve, gravity, shape, shapeRadius, shapeAngle,
                          shapeScale, inWorldSpace, Play, Stop),
                         (), ())
};

} // namespace engine
