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
    glm::vec3 normal{0};
    float distance = 0; ///< distance that the ray or the sphere's centre travels until the hit
};

/// Manages all colliders and rigid bodies. Overlap and cast queries use the current transforms, and also find triggers.
class Physics {
public:
    static constexpr float unlimited = std::numeric_limits<float>::max();

    static Physics& Get();

    /// Finds colliders that overlap the sphere, at most as many as fit into `found`. Returns the number found.
    size_t OverlapSphere(glm::vec3 center, float radius, std::span<Collider*> found, LayerMask mask = {});
    /// CastRay() and CastSphere() return the nearest hit, or nullopt. They ignore colliders that overlap the start
    /// position.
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
    void AssignRigidbodies();
    void Step(float seconds);

    std::vector<Collider*> colliders;
    std::vector<Rigidbody*> rigidbodies;
    std::unique_ptr<Contacts> contacts;
    std::unique_ptr<Bodies> bodies;
    bool needsRigidbodyAssignment = false;
    unsigned lastHierarchyVersion = 0; ///< World::HierarchyVersion() at the last fixed step
};

void RegisterPhysicsComponents();

} // namespace engine
