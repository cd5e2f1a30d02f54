#pragma once

#include "engine/physics/Physics.h"

#include <unordered_map>

class btDiscreteDynamicsWorld;

namespace engine {

class SolidBody;

/// Simulates the motion of rigid bodies: gravity, forces, and collisions with solid colliders.
class Bodies {
public:
    Bodies();
    ~Bodies();

    void Step(float seconds, glm::vec3 gravity, const std::vector<Rigidbody*>& rigidbodies,
              const std::vector<Collider*>& colliders);
    void Remove(const Component& owner);

private:
    static bool IsDynamic(const Rigidbody* body) { return body && !body->isKinematic; }
    SolidBody& GetOrAddBody(const Component& owner);
    void UpdateSolidBodies(const std::vector<Collider*>& colliders);
    void Prepare(const Rigidbody& body, glm::vec3 gravity);
    void SimulateSubsteps(float seconds);
    void ApplyResult(Rigidbody& body);

    struct Solver;
    std::unique_ptr<Solver> solver;
    /// The body of each dynamic Rigidbody, and of each solid Collider that doesn't belong to a dynamic Rigidbody.
    std::unordered_map<const Component*, std::unique_ptr<SolidBody>> solidBodies;
    std::vector<Rigidbody*> dynamicBodies;
};

} // namespace engine
