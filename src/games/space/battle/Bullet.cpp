#include "games/space/battle/Bullet.h"

#include "engine/physics/Collider.h"
#include "games/flight/UIHelper.h"
#include "games/space/battle/Battle.h"
#include "games/space/battle/Healer.h"
#include "games/space/battle/Shield.h"

namespace games::space {

void Bullet::OnCreated() {
    Entity::OnCreated();
    mover = &GetObject().Add<framework::core::ComponentMover>();
}

void Bullet::Play() {
    InUse = true;
    GetObject().SetActive(true);
    mover->SetDirection(Direction);
    mover->SetSpeed(Speed);
    mover->Play();
}

void Bullet::Stop() {
    InUse = false;
    GetObject().SetActive(false);
    mover->Stop();
}

void Bullet::OnFrame(float) {
    const float x = GetTransform().Position().x;
    if (x > flight::UIHelper::ViewportToWorld(1, 0).x || x < DespawnX())
        Stop();
}

void Bullet::OnTriggerEnter(engine::Collider& other) {
    auto& met = other.GetObject();
    if (!InUse || met.Get<Healer>() || met.Get<Bullet>() || met.Get<Shield>())
        return;
    SpawnEffect(collisionEffect, GetObject());
    Stop();
}

} // namespace games::space
