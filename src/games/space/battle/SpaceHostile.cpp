#include "games/space/battle/SpaceHostile.h"

#include "engine/core/Maths.h"
#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "games/flight/UIHelper.h"

namespace games::space {

using namespace framework::core;

void SpaceHostile::OnCreated() {
    ApproachingObject::OnCreated();
    gun.muzzle = shotSpawnPoint;
    gun.container = bulletsContainer;
    gun.sound = audioFire;
    gun.Load(GetObject(), bulletTemplate, 1);
}

void SpaceHostile::UpdatePosition() {
    ApproachingObject::UpdatePosition();
    const float inside = engine::Random::Shared().Range(30.f, 100.f) + 100;
    endPosition = {flight::UIHelper::ScreenToWorld(float(engine::Camera::Main()->SizeInPixels().x) - inside, 0).x,
                   GetTransform().Position().y, 0};
    velocity = glm::vec3(0);
}

void SpaceHostile::Stop() {
    if (!InUse)
        return;
    if (target)
        target->AddScore(Model->Points());
    ApproachingObject::Stop();
    Model->Reset();
}

void SpaceHostile::OnFrame(float seconds) {
    if (!InUse)
        return;
    if (IsDead()) {
        Die();
        return;
    }
    if (target)
        endPosition.y = target->GetTransform().Position().y;
    if (CanFire())
        Shoot(seconds);
}

void SpaceHostile::Die() {
    SpawnEffect(deathFXTemplate, GetObject());
    if (target)
        target->OnEnemyDestroyed();
    Stop();
}

void SpaceHostile::Shoot(float seconds) {
    if (gun.AdvanceTimer(seconds, Model->ShootTime()))
        gun.Fire({"BulletHostile", SpaceConfig().HostileDamage, SpaceConfig().HostileBulletSpeed, MoveDirection::Left});
}

void SpaceHostile::OnLateFrame(float seconds) {
    constexpr float smoothTime = 0.37f;
    GetTransform().SetPosition(
        engine::SmoothDamp(GetTransform().Position(), endPosition, velocity, smoothTime, seconds));
}

void SpaceHostile::OnTriggerEnter(engine::Collider& other) {
    if (auto* danger = other.GetObject().Get<IDamagable>())
        Model->ApplyDamage(danger->Damage());
}

} // namespace games::space
