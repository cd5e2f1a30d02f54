#pragma once

#include "engine/scene/World.h"
#include "games/defense/field/IGetDamage.h"

namespace games::defense {

/// A structure that collapses when its health reaches 0.
class Fortification : public engine::Component, public IGetDamage {
public:
    engine::Ref<engine::Object> particles; ///< template of an effect that is created when the structure collapses

    float Health() const override { return health; }
    void SetHealth(float value) {
        const bool stood = health > 0;
        health = std::max(value, 0.f);
        if (stood && health == 0)
            Death();
    }
    void setDamage(float damage) override { SetHealth(health - damage); }
    void Death() override {
        if (particles)
            engine::World::Get().Instantiate(*particles, GetTransform().Position(), GetTransform().Rotation());
        GetObject().Destroy();
    }

private:
    float health = 1;

    BOOST_DESCRIBE_CLASS(Fortification, (Component), (particles), (), (health))
};

} // namespace games::defense
