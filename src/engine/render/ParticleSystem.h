#pragma once

#include "engine/core/Random.h"
#include "engine/render/Stage.h"
#include "engine/render/Visual.h"

#include <string_view>

namespace engine {

/// A value drawn anew each time: "2" always, "2 5" anything between.
struct FloatRange {
    float least = 0;
    float most = 0;

    FloatRange() = default;
    FloatRange(float value) : least(value), most(value) {}
    FloatRange(float least, float most) : least(least), most(most) {}
    float Pick(Random& random) const { return random.Range(least, most); }
    static FloatRange FromText(std::string_view text);
};

/// Many small pictures that fly off: smoke, sparks, snow. Soft dots, when neither they nor their material have one.
/// Starts when its object is switched on, each time anew.
class ParticleSystem : public Visual, public Animated {
public:
    enum class Shape {
        Cone, ///< from a disc, along z
        Sphere, ///< from a ball, outwards
        Box, ///< from a box, along z
    };

    float duration = 5; ///< seconds that new ones come; then it starts again, or ends
    bool loop = true;
    bool playOnEnable = true;
    float rate = 10; ///< new ones a second
    int burst = 0; ///< new ones at once at each start
    int limit = 1000; ///< at the same time
    FloatRange lifetime = 1;
    FloatRange startSpeed = 1;
    FloatRange startSize = 1;
    FloatRange startRotation = 0; ///< degrees
    FloatRange spin = 0; ///< degrees a second
    Color startColor{1};
    Color endColor{1, 1, 1, 0}; ///< multiplies the first one in the course of a life
    Curve sizeCurve{{{0, 1, 0, 0}, {1, 1, 0, 0}}}; ///< factor over a life, 0..1
    float gravity = 0; ///< pulls down, units a second each second
    Shape shape = Shape::Cone;
    float shapeRadius = 0.5f;
    float shapeAngle = 15; ///< degrees that a cone opens to each side
    glm::vec3 shapeScale{1}; ///< of the shape alone
    bool inWorld = true; ///< those that fly stay behind when the object moves

    ParticleSystem();
    void Play(); ///< from the start, goes on with those that fly
    void Stop(); ///< no new ones
    void Clear() { particles.clear(); }
    bool IsPlaying() const { return playing; }
    size_t Count() const { return particles.size(); }

    Bounds LocalBounds() const override { return bounds; }
    Bounds WorldBounds() const override { return inWorld ? bounds : Visual::WorldBounds(); }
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
    Bounds bounds; ///< of all that fly, in the space they fly in
    MeshRef quad = Mesh::Load("quad");
    bool playing = false;
    float time = 0;
    float due = 0; ///< parts of a particle that are still to come

    BOOST_DESCRIBE_NESTED_ENUM(Shape, Cone, Sphere, Box)
    BOOST_DESCRIBE_CLASS(ParticleSystem, (Visual),
                         (duration, loop, playOnEnable, rate, burst, limit, lifetime, startSpeed, startSize,
                          startRotation, spin, startColor, endColor, sizeCurve, gravity, shape, shapeRadius, shapeAngle,
                          shapeScale, inWorld, Play, Stop),
                         (), ())
};

} // namespace engine
