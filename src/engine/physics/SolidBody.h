#pragma once

#include "engine/physics/Physics.h"

#include <btBulletDynamicsCommon.h>

namespace engine {

/// A body in Bullet's world, made of solid colliders that move together.
class SolidBody {
public:
    explicit SolidBody(btDiscreteDynamicsWorld& world) : world(world) {}
    ~SolidBody();

    void BeginParts() { next.clear(); }
    void AddPart(const Collider& collider, const Transform& origin);
    /// Applies the parts that were added since BeginParts(). With a mass of 0, only its transform moves the body.
    void EndParts(float mass);

    /// For a body that only its transform moves: places it at the fraction `part`, 0 to 1, of the way to the target.
    void SetTarget(const Transform& transform);
    void MoveToTarget(float part);

    btRigidBody& Bullet() { return *body; }
    bool isUsed = false; ///< in this step

private:
    struct Part {
        glm::vec3 center;
        glm::quat rotation;
        glm::vec3 half;
        float radius;
        bool IsLike(const Part& other) const;
    };
    void Build(float mass);

    btDiscreteDynamicsWorld& world;
    std::vector<Part> parts, next;
    uint32_t layers = 0, mask = 0;
    uint32_t nextLayers = 0, nextMask = 0;
    float mass = -1;
    std::vector<std::unique_ptr<btCollisionShape>> shapes;
    btCompoundShape compound;
    std::unique_ptr<btRigidBody> body;
    btTransform from, to;
    bool wasPlaced = false;
};

btVector3 ToBullet(glm::vec3 vector);
btQuaternion ToBullet(glm::quat rotation);
glm::vec3 FromBullet(const btVector3& vector);
glm::quat FromBullet(const btQuaternion& rotation);

} // namespace engine
