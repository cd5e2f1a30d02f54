#pragma once

#include "engine/physics/Physics.h"

#include <btBulletDynamicsCommon.h>

namespace engine {

/// A body in the Bullet physics library, made of solid colliders that move together.
class SolidBody {
public:
    explicit SolidBody(btDiscreteDynamicsWorld& world) : world(world) {}
    ~SolidBody();

    void BeginParts() { nextParts.clear(); }
    void AddPart(const Collider& collider, const Transform& origin);
    /// Call this after the last AddPart(). Rebuilds the body if its parts or its mass have changed. If the mass is 0,
    /// only SetTarget() and MoveTowardsTarget() move the body.
    void RebuildIfChanged(float mass);

    /// Sets the transform that a body with a mass of 0 must reach at the end of this fixed step.
    void SetTarget(const Transform& transform);
    /// Moves the body to this fraction of the way from the previous to the current target.
    void MoveTowardsTarget(float fraction);

    btRigidBody& Bullet() { return *body; }
    /// True if a Collider or Rigidbody in the scene still needs this body. Each fixed step updates this flag and
    /// removes unneeded bodies.
    bool isUsed = false;

private:
    struct Part {
        glm::vec3 center;
        glm::quat rotation;
        glm::vec3 halfSize;
        float radius;
        bool IsNearlyEqual(const Part& other) const;
    };
    void Build(float mass);

    btDiscreteDynamicsWorld& world;
    std::vector<Part> parts, nextParts;
    uint32_t layers = 0, mask = 0;
    uint32_t nextLayers = 0, nextMask = 0;
    float mass = -1;
    std::vector<std::unique_ptr<btCollisionShape>> shapes;
    btCompoundShape compoundShape;
    std::unique_ptr<btRigidBody> body;
    btTransform previousTarget, currentTarget;
    bool hasTarget = false;
};

btVector3 ToBullet(glm::vec3 vector);
btQuaternion ToBullet(glm::quat rotation);
glm::vec3 FromBullet(const btVector3& vector);
glm::quat FromBullet(const btQuaternion& rotation);

} // namespace engine
