#pragma once

#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"

#include <limits>
#include <memory>
#include <optional>
#include <span>
#include <vector>

namespace engine {

class Bodies;
class Contacts;

struct CastHit {
    Ref<Collider> collider;
    glm::vec3 point{0};
    glm::vec3 normal{0};
    float distance = 0; ///< that the ray or the sphere's centre has travelled
};

/// Manages all colliders and rigid bodies. Searches use the transforms at the time of the call, and include triggers.
class Physics {
public:
    static constexpr float unlimited = std::numeric_limits<float>::max();

    static Physics& Get();

    /// Fills `found` with colliders that overlap the sphere, as far as there is room. Returns their number.
    size_t OverlapSphere(glm::vec3 center, float radius, std::span<Collider*> found, LayerMask mask = {});
    /// Return the nearest hit. Colliders that overlap the start are ignored.
    std::optional<CastHit> CastRay(glm::vec3 from, glm::vec3 direction, float length = unlimited, LayerMask mask = {}) {
        return CastSphere(from, 0, direction, length, mask);
    }
    std::optional<CastHit> CastSphere(glm::vec3 from, float radius, glm::vec3 direction, float length = unlimited,
                                      LayerMask mask = {});

    glm::vec3 gravity{0, -9.81f, 0};

private:
    friend class Collider;
    friend class Rigidbody;

    Physics();
    void Add(Collider& collider);
    void Remove(Collider& collider);
    void Add(Rigidbody& body);
    void Remove(Rigidbody& body);
    void FindCarriers();
    void Step(float seconds);

    std::vector<Collider*> colliders;
    std::vector<Rigidbody*> rigidbodies;
    std::unique_ptr<Contacts> contacts;
    std::unique_ptr<Bodies> bodies;
    bool carriersChanged = false;
    unsigned knownMoves = 0; ///< World::Moves() at the last step
};

void RegisterPhysicsComponents();

} // namespace engine
