#pragma once

#include "engine/physics/Collider.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// A creature's weapon. After SetEnable(true) it can hit one object. The hit disables the weapon's collider.
class Weapon : public engine::Component {
public:
    float damage = 1;

    void SetEnable(bool isEnabled);
    void OnTriggerEnter(engine::Collider& other) override;

private:
    BOOST_DESCRIBE_CLASS(Weapon, (Component), (damage), (), ())
};

} // namespace games::defense
