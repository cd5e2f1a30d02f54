#pragma once

#include "engine/physics/LayerMask.h"
#include "engine/physics/Volume.h"
#include "engine/scene/Component.h"

namespace engine {

class Rigidbody;

/// Gives its object a shape for collisions. If two colliders overlap and at least one of them is a trigger,
/// OnTriggerEnter(), OnTriggerStay() and OnTriggerExit() are called on the components of both objects. OnTriggerExit()
/// is only called if an object has left a trigger that stands still, not if a collider was disabled or destroyed. Solid
/// colliders push rigid bodies; triggers don't.
///
/// Two colliders collide only if the mask of each contains the layer of the other's object.
class Collider : public Component {
public:
    bool isTrigger = false;
    glm::vec3 center{0}; ///< centre in the object's local space
    LayerMask mask; ///< layers that this collider collides with

    void OnEnabled() override;
    void OnDisabled() override;

    /// Returns the occupied space in world coordinates, computed from the current transform.
    virtual Volume GetVolume() const = 0;

private:
    friend class Contacts;
    friend class Bodies;
    friend class Physics;

    struct Filter {
        bool isTrigger = false;
        int layer = 0;
        LayerMask mask;
        bool operator==(const Filter&) const = default;
    };
    Filter CurrentFilter() const;

    uint64_t serial = 0; ///< unique number, which changes each time the collider is enabled
    void* proxy = nullptr; ///< this collider's node in the tree of all colliders
    Filter filter; ///< filter settings at the last insertion into the tree
    Volume volume;
    bool moved = false; ///< true if `volume` has changed since the last fixed step
    Rigidbody* body = nullptr; ///< the Rigidbody that this collider belongs to, or null

    BOOST_DESCRIBE_CLASS(Collider, (Component), (isTrigger, center, mask), (), ())
};

class SphereCollider : public Collider {
public:
    float radius = 0.5f; ///< in local units; scaled by the largest component of the object's scale

    Volume GetVolume() const override;

    BOOST_DESCRIBE_CLASS(SphereCollider, (Collider), (radius), (), ())
};

class BoxCollider : public Collider {
public:
    glm::vec3 size{1};

    Volume GetVolume() const override;

    BOOST_DESCRIBE_CLASS(BoxCollider, (Collider), (size), (), ())
};

} // namespace engine
