#include "engine/physics/Physics.h"

#include "engine/physics/Bodies.h"
#include "engine/physics/Contacts.h"
#include "engine/scene/World.h"

namespace engine {

Physics& Physics::Get() {
    static auto* physics = new Physics;
    return *physics;
}

Physics::Physics() : contacts(std::make_unique<Contacts>()), bodies(std::make_unique<Bodies>()) {
    World::Get().onFixedStep.Add(Callback<float>([this](float seconds) { Step(seconds); }));
}

void Physics::Add(Collider& collider) {
    colliders.push_back(&collider);
    contacts->Add(collider);
    needsRigidbodyAssignment = true;
}

void Physics::Remove(Collider& collider) {
    std::erase(colliders, &collider);
    contacts->Remove(collider);
    bodies->Remove(collider);
}

void Physics::Add(Rigidbody& body) {
    rigidbodies.push_back(&body);
    needsRigidbodyAssignment = true;
}

void Physics::Remove(Rigidbody& body) {
    std::erase(rigidbodies, &body);
    bodies->Remove(body);
    needsRigidbodyAssignment = true;
}

void Physics::AssignRigidbodies() {
    unsigned hierarchyVersion = World::Get().HierarchyVersion();
    bool hierarchyChanged = std::exchange(lastHierarchyVersion, hierarchyVersion) != hierarchyVersion;
    if (!std::exchange(needsRigidbodyAssignment, false) && !hierarchyChanged)
        return;
    for (auto* collider : colliders) {
        auto* body = rigidbodies.empty() ? nullptr : collider->GetObject().GetInSelfOrParents<Rigidbody>();
        collider->body = body && body->IsActiveAndEnabled() ? body : nullptr;
    }
}

void Physics::Step(float seconds) {
    AssignRigidbodies();
    bodies->Step(seconds, gravity, rigidbodies, colliders);
    contacts->UpdateBounds(colliders);
    contacts->RaiseTriggerEvents(colliders);
}

size_t Physics::OverlapSphere(glm::vec3 center, float radius, std::span<Collider*> found, LayerMask mask) {
    contacts->UpdateBounds(colliders);
    return contacts->OverlapSphere(center, radius, found, mask);
}

std::optional<CastHit> Physics::CastSphere(glm::vec3 from, float radius, glm::vec3 direction, float length,
                                           LayerMask mask) {
    contacts->UpdateBounds(colliders);
    return contacts->CastSphere(from, radius, direction, length, mask);
}

void RegisterPhysicsComponents() {
    RegisterComponents<SphereCollider, BoxCollider, Rigidbody>();
}

} // namespace engine
