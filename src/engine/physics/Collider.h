#pragma once

#include "engine/physics/LayerMask.h"
#include "engine/physics/Volume.h"
#include "engine/scene/Component.h"

namespace engine {

class Rigidbody;

/// Gives its object a shape that others touch. A trigger lets everything through and tells: when one of the two is a
/// trigger, the components of both colliders' own objects get OnTriggerEnter, OnTriggerStay and OnTriggerExit. A solid
/// one also pushes rigid bodies.
///
/// Two colliders meet when each has the other's layer, which is its object's, in its mask.
class Collider : public Component {
public:
    bool isTrigger = false;
    glm::vec3 center{0}; ///< in the object's own space
    LayerMask mask; ///< the layers it meets

    void OnEnabled() override;
    void OnDisabled() override;

    virtual Volume GetVolume() const = 0; ///< in the world, at this moment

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

    uint64_t serial = 0; ///< new each time it is switched on
    void* proxy = nullptr; ///< its place in the tree of all colliders
    Filter filter; ///< as the tree knows them
    Volume volume;
    bool moved = false; ///< since the last step
    Rigidbody* body = nullptr; ///< the one that carries it

    BOOST_DESCRIBE_CLASS(Collider, (Component), (isTrigger, center, mask), (), ())
};

class SphereCollider : public Collider {
public:
    float radius = 0.5f; ///< grows with the largest side of the object's scale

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
