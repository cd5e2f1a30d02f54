#include "engine/physics/SolidBody.h"

#include "engine/scene/Object.h"

namespace engine {

btVector3 ToBullet(glm::vec3 vector) {
    return {vector.x, vector.y, vector.z};
}

btQuaternion ToBullet(glm::quat rotation) {
    return {rotation.x, rotation.y, rotation.z, rotation.w};
}

glm::vec3 FromBullet(const btVector3& vector) {
    return {vector.x(), vector.y(), vector.z()};
}

glm::quat FromBullet(const btQuaternion& rotation) {
    return {rotation.w(), rotation.x(), rotation.y(), rotation.z()};
}

SolidBody::~SolidBody() {
    if (body)
        world.removeRigidBody(body.get());
}

/// Compares with a tolerance, because each fixed step computes the parts again, with different rounding errors.
bool SolidBody::Part::IsNearlyEqual(const Part& other) const {
    constexpr float tolerance = 1e-3f;
    auto near = [&](glm::vec3 a, glm::vec3 b) {
        return glm::all(glm::lessThanEqual(glm::abs(a - b), glm::vec3(tolerance * (1 + glm::length(a)))));
    };
    return near(center, other.center) && near(halfSize, other.halfSize) &&
           near(glm::vec3(radius), glm::vec3(other.radius)) &&
           std::abs(glm::dot(rotation, other.rotation)) > 1 - tolerance * tolerance;
}

void SolidBody::AddPart(const Collider& collider, const Transform& origin) {
    if (nextParts.empty())
        nextLayers = nextMask = 0;
    Volume volume = collider.GetVolume();
    glm::quat back = glm::inverse(origin.Rotation());
    nextParts.push_back({back * (volume.center - origin.Position()), back * glm::quat_cast(volume.axes),
                         volume.halfSize, volume.radius});
    nextLayers |= LayerMask::Of(collider.GetObject().layer).bits;
    nextMask |= collider.mask.bits;
}

void SolidBody::RebuildIfChanged(float newMass) {
    if (nextParts.empty())
        nextLayers = nextMask = 0;
    bool same = body && mass == newMass && layers == nextLayers && mask == nextMask &&
                std::ranges::equal(parts, nextParts, &Part::IsNearlyEqual);
    if (same)
        return;
    parts = nextParts;
    layers = nextLayers;
    mask = nextMask;
    Build(newMass);
}

void SolidBody::Build(float newMass) {
    mass = newMass;
    if (body)
        world.removeRigidBody(body.get());
    while (compoundShape.getNumChildShapes() > 0)
        compoundShape.removeChildShapeByIndex(0);
    shapes.clear();
    for (auto& part : parts) {
        if (part.halfSize == glm::vec3(0))
            shapes.push_back(std::make_unique<btSphereShape>(part.radius));
        else
            shapes.push_back(std::make_unique<btBoxShape>(ToBullet(part.halfSize)));
        compoundShape.addChildShape(btTransform(ToBullet(part.rotation), ToBullet(part.center)), shapes.back().get());
    }
    btVector3 inertia(mass, mass, mass);
    if (mass > 0 && !parts.empty())
        compoundShape.calculateLocalInertia(mass, inertia);

    btTransform place = body ? body->getWorldTransform() : btTransform::getIdentity();
    body =
        std::make_unique<btRigidBody>(btRigidBody::btRigidBodyConstructionInfo(mass, nullptr, &compoundShape, inertia));
    body->setWorldTransform(place);
    body->setInterpolationWorldTransform(place);
    body->setFlags(BT_DISABLE_WORLD_GRAVITY);
    body->setActivationState(DISABLE_DEACTIVATION);
    if (mass == 0)
        body->setCollisionFlags(btCollisionObject::CF_KINEMATIC_OBJECT);
    world.addRigidBody(body.get(), int(layers), int(mask));
}

void SolidBody::SetTarget(const Transform& transform) {
    previousTarget = currentTarget;
    currentTarget = btTransform(ToBullet(transform.Rotation()), ToBullet(transform.Position()));
    if (!std::exchange(hasTarget, true)) {
        previousTarget = currentTarget;
        body->setWorldTransform(currentTarget);
        body->setInterpolationWorldTransform(currentTarget);
    }
}

void SolidBody::MoveTowardsTarget(float fraction) {
    body->setWorldTransform(btTransform(previousTarget.getRotation().slerp(currentTarget.getRotation(), fraction),
                                        previousTarget.getOrigin().lerp(currentTarget.getOrigin(), fraction)));
}

} // namespace engine
