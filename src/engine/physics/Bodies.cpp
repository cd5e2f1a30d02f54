#include "engine/physics/Bodies.h"

#include "engine/physics/SolidBody.h"
#include "engine/scene/Object.h"

namespace engine {

/// Excludes pairs of bodies from collision detection if both are static or kinematic, because such bodies can't push
/// each other.
struct MovablePairFilter : btOverlapFilterCallback {
    bool needBroadphaseCollision(btBroadphaseProxy* one, btBroadphaseProxy* other) const override {
        auto isMovable = [](btBroadphaseProxy* proxy) {
            return !static_cast<btCollisionObject*>(proxy->m_clientObject)->isStaticOrKinematicObject();
        };
        return (one->m_collisionFilterGroup & other->m_collisionFilterMask) &&
               (other->m_collisionFilterGroup & one->m_collisionFilterMask) && (isMovable(one) || isMovable(other));
    }
};

struct Bodies::Solver {
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver constraints;
    btDiscreteDynamicsWorld world{&dispatcher, &broadphase, &constraints, &configuration};
    MovablePairFilter filter;

    Solver() { world.getPairCache()->setOverlapFilterCallback(&filter); }
};

Bodies::Bodies() : solver(std::make_unique<Solver>()) {}

Bodies::~Bodies() = default;

void Bodies::Remove(const Component& owner) {
    solidBodies.erase(&owner);
}

SolidBody& Bodies::GetOrAddBody(const Component& owner) {
    auto& solid = solidBodies[&owner];
    if (!solid)
        solid = std::make_unique<SolidBody>(solver->world);
    if (!std::exchange(solid->isUsed, true))
        solid->BeginParts();
    return *solid;
}

void Bodies::Step(float seconds, glm::vec3 gravity, const std::vector<Rigidbody*>& rigidbodies,
                  const std::vector<Collider*>& colliders) {
    dynamicBodies.clear();
    std::ranges::copy_if(rigidbodies, std::back_inserter(dynamicBodies), IsDynamic);
    if (dynamicBodies.empty()) {
        solidBodies.clear();
        return;
    }
    UpdateSolidBodies(colliders);
    for (auto* body : dynamicBodies)
        Prepare(*body, gravity);
    SimulateSubsteps(seconds);
    for (auto* body : dynamicBodies)
        ApplyResult(*body);
}

void Bodies::UpdateSolidBodies(const std::vector<Collider*>& colliders) {
    for (auto& [owner, solid] : solidBodies)
        solid->isUsed = false;
    for (auto* body : dynamicBodies)
        GetOrAddBody(*body);
    for (auto* collider : colliders) {
        if (collider->isTrigger || collider->Lifetime().expired())
            continue;
        if (IsDynamic(collider->body)) {
            GetOrAddBody(*collider->body).AddPart(*collider, collider->body->GetTransform());
            continue;
        }
        auto& solid = GetOrAddBody(*collider);
        solid.AddPart(*collider, collider->GetTransform());
        solid.RebuildIfChanged(0);
        solid.SetTarget(collider->GetTransform());
    }
    std::erase_if(solidBodies, [](auto& entry) { return !entry.second->isUsed; });
}

void Bodies::Prepare(const Rigidbody& body, glm::vec3 gravity) {
    constexpr float minMass = 1e-4f;
    auto& solid = GetOrAddBody(body);
    solid.RebuildIfChanged(std::max(body.mass, minMass));
    auto& bullet = solid.Bullet();
    btTransform place(ToBullet(body.GetTransform().Rotation()), ToBullet(body.GetTransform().Position()));
    bullet.setWorldTransform(place);
    bullet.setInterpolationWorldTransform(place);
    bullet.setLinearVelocity(ToBullet(body.velocity));
    bullet.setAngularVelocity(ToBullet(body.angularVelocity));
    bullet.setGravity(ToBullet(body.useGravity ? gravity : glm::vec3(0)));
}

/// Divides the fixed time step into shorter ones, so that bodies can spin faster: the physics library rotates a body by
/// at most an eighth of a turn per step.
void Bodies::SimulateSubsteps(float seconds) {
    constexpr int parts = 3;
    for (int part = 1; part <= parts; ++part) {
        for (auto& [owner, solid] : solidBodies)
            if (solid->Bullet().isKinematicObject())
                solid->MoveTowardsTarget(float(part) / parts);
        for (auto* body : dynamicBodies)
            GetOrAddBody(*body).Bullet().applyCentralForce(ToBullet(body->force));
        solver->world.stepSimulation(seconds / parts, 0);
    }
}

void Bodies::ApplyResult(Rigidbody& body) {
    auto& bullet = GetOrAddBody(body).Bullet();
    body.GetTransform().SetPosition(FromBullet(bullet.getWorldTransform().getOrigin()));
    body.GetTransform().SetRotation(FromBullet(bullet.getWorldTransform().getRotation()));
    body.velocity = FromBullet(bullet.getLinearVelocity());
    body.angularVelocity = FromBullet(bullet.getAngularVelocity());
    body.force = glm::vec3(0);
}

} // namespace engine
