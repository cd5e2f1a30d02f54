#pragma once

#include "framework/core/ComponentMover.h"
#include "framework/core/Entity.h"
#include "framework/core/GameInterfaces.h"

namespace games::space {

/// A bullet that flies straight until it hits something or leaves the screen. It damages any ship, even one on the
/// shooter's side.
class Bullet : public framework::core::Entity<framework::core::Model>,
               public framework::core::IPoolable,
               public framework::core::IPlayable,
               public framework::core::IDamagable {
public:
    engine::Ref<engine::Object> collisionEffect;
    framework::core::MoveDirection Direction = framework::core::MoveDirection::None;
    float Speed = 0; ///< units per second

    int Damage() const override { return damage; }
    void SetDamage(int value) { damage = value; }

    void Play() override;
    void Stop() override;

    void OnCreated() override;
    void OnFrame(float) override;
    void OnTriggerEnter(engine::Collider& other) override;

private:
    int damage = 0;
    engine::Ref<framework::core::ComponentMover> mover;

    BOOST_DESCRIBE_CLASS(Bullet, (Entity<framework::core::Model>), (collisionEffect, Direction, Speed), (), ())
};

} // namespace games::space
