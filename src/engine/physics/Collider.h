#pragma once

#include "engine/physics/LayerMask.h"
#include "engine/physics/Volume.h"
#include "engine/scene/Component.h"

namespace engine {

class Rigidbody;

/// Gives its object a shape that others collide with. If at least one of two overlapping colliders is a trigger, the
/// components of both colliders' objects get OnTriggerEnter, OnTriggerStay and OnTriggerExit. Solid colliders also push
/// rigid bodies; triggers don't.
///
/// Two colliders collide only if each has the layer of the other's object in its mask.
class Collider : public Component {
public:
    bool isTrigger = false;
    glm::vec3 center{0}; ///< in the object's own space
    LayerMask mask; ///< the layers that it collides with

    void OnEnabled() override;
    void OnDisabled() override;

    virtual Volume GetVolume() const = 0; ///< in world space, at this moment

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

    uint64_t serial = 0; ///< new each time the collider is enabled
    void* proxy = nullptr; ///< its node in the tree of all colliders
    Filter filter; ///< as last inserted into the tree
    Volume volume;
    bool moved = false; ///< since the last step
    Rigidbody* body = nullptr; ///< the one that it belongs to

    BOOST_DESCRIBE_CLASS(Collider, (Component), (isTrigger, center, mask), (), ())
};

class SphereCollider : public Collider {
public:
    float radius = 0.5f; ///< multiplied by the largest part of the object's scale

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
