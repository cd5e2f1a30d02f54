#pragma once

#include "engine/core/Random.h"
#include "engine/render/Renderer.h"
#include "engine/render/RenderRegistry.h"

#include <string_view>

namespace engine {

/// A range to pick random values from. As text, "2" is always 2, and "2 5" is anything between.
struct FloatRange {
    float least = 0;
    float most = 0;

    FloatRange() = default;
    FloatRange(float value) : least(value), most(value) {}
    FloatRange(float least, float most) : least(least), most(most) {}
    float Pick(Random& random) const { return random.Range(least, most); }
    static FloatRange FromText(std::string_view text);
};

/// Emits many small textured quads, for smoke, sparks or snow. Without a texture of its own or its material's, they are
/// soft dots. Enabling the object removes old particles.
class ParticleSystem : public Renderer, public Animated {
public:
    enum class Shape {
        Cone, ///< from a disc, along z within `shapeAngle`
        Sphere, ///< from inside a sphere, outwards
        Box, ///< from inside a box, along z
    };

    float duration = 5; ///< seconds of emission, after which it restarts if `loop`, or stops
    bool loop = true;
    bool playOnEnable = true;
    float rate = 10; ///< particles per second
    int burst = 0; ///< particles emitted at once at each start
    int limit = 1000; ///< maximum number of particles at a time
    FloatRange lifetime = 1;
    FloatRange startSpeed = 1;
    FloatRange startSize = 1;
    FloatRange startRotation = 0; ///< degrees
    FloatRange spin = 0; ///< degrees per second
    Color startColor{1};
    Color endColor{1, 1, 1, 0}; ///< factor on the start colour that a particle reaches at the end of its life
    Curve sizeCurve{{{0, 1, 0, 0}, {1, 1, 0, 0}}}; ///< size factor over a particle's life, 0..1
    float gravity = 0; ///< downward acceleration, in units per second²
    Shape shape = Shape::Cone;
    float shapeRadius = 0.5f;
    float shapeAngle = 15; ///< degrees between a cone's axis and its side
    glm::vec3 shapeScale{1}; ///< scales where particles start, not the particles
    bool inWorld = true; ///< particles stay behind when the object moves

    ParticleSystem();
    void Play(); ///< restarts the emission and keeps existing particles
    void Stop(); ///< stops the emission and keeps existing particles
    void Clear() { particles.clear(); }
    bool IsPlaying() const { return playing; }
    size_t Count() const { return particles.size(); }

    Bounds LocalBounds() const override { return bounds; }
    Bounds WorldBounds() const override { return inWorld ? bounds : Renderer::WorldBounds(); }
    Mesh* GetMesh() const override { return particles.empty() ? nullptr : quad.get(); }
    void Place(const CameraView& view, std::vector<Instance>& instances) const override;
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
    void Measure();

    std::vector<Particle> particles;
    Bounds bounds; ///< of all particles; in world space if `inWorld`, otherwise in local space
    MeshRef quad = Mesh::Load("quad");
    bool playing = false;
    float time = 0;
    float due = 0; ///< particles to emit, including a fraction that is left for the next frame

    BOOST_DESCRIBE_NESTED_ENUM(Shape, Cone, Sphere, Box)
    BOOST_DESCRIBE_CLASS(ParticleSystem, (Renderer),
                         (duration, loop, playOnEnable, rate, burst, limit, lifetime, startSpeed, startSize,
                          startRotation, spin, startColor, endColor, sizeCurve, gravity, shape, shapeRadius, shapeAngle,
                          shapeScale, inWorld, Play, Stop),
                         (), ())
};

} // namespace engine
