#include "games/space/battle/PlayerSpaceship.h"

#include "engine/core/Maths.h"
#include "engine/core/Rounding.h"
#include "engine/physics/Collider.h"
#include "games/space/battle/Battle.h"
#include "games/space/battle/SpaceAsteroid.h"
#include "games/space/battle/SpaceHostile.h"

namespace games::space {

using namespace framework::core;
using game_host::GameInstanceUtil;

void PlayerSpaceship::OnCreated() {
    Entity::OnCreated();
    gun.muzzle = shotSpawnPoint;
    gun.container = bulletsContainer;
    gun.sound = audioFire;
    gun.shotVolume = 0.6f;
    gun.Load(GetObject(), bulletTemplate, 0.8f);
    shield->Toggle(false);
    Model->OnDeadEvent.Add({this, &PlayerSpaceship::OnLifeLost});
}

void PlayerSpaceship::Dispose() {
    Model->OnDeadEvent.Remove({this, &PlayerSpaceship::OnLifeLost});
}

void PlayerSpaceship::SetPosition(glm::vec3 start) {
    startPosition = destination = {start.x, start.y, 0};
    GetTransform().SetPosition(startPosition);
    MoveLeft(5);
}

void PlayerSpaceship::SetColor(engine::Color color) {
    shield->SetColor(color);
    if (engineParticleSystem)
        engineParticleSystem->startColor = color;
}

game_host::IGameDevice* PlayerSpaceship::Device() const {
    auto* game = GameInstanceUtil::Game();
    return game ? game->GetDeviceFor(Id) : nullptr;
}

int PlayerSpaceship::Column() const {
    const auto* device = Device();
    return device && device->IsConnected() ? device->ReadValue() : engine::Truncate(Value);
}

bool PlayerSpaceship::InZone() const {
    const auto* device = Device();
    return device && device->ReadCurrentFrame().Contains(Column());
}

void PlayerSpaceship::OnFrame(float seconds) {
    destination.x = startPosition.x * (1 - float(Column()) * 0.01f);
    if (CanFire())
        Shoot(seconds);
    shield->Toggle(InZone());
}

void PlayerSpaceship::OnLateFrame(float seconds) {
    constexpr float smoothTime = 0.2f;
    GetTransform().SetPosition(
        engine::SmoothDamp(GetTransform().Position(), destination, velocity, smoothTime, seconds));
}

void PlayerSpaceship::Shoot(float seconds) {
    if (gun.AdvanceTimer(seconds, Model->ShootTime()))
        gun.Fire({"Bullet_" + GetObject().Name(), SpaceConfig().PlayerDamage, SpaceConfig().PlayerBulletSpeed,
                  MoveDirection::Right});
}

bool PlayerSpaceship::HasEnemy() const {
    return enemy != nullptr;
}

void PlayerSpaceship::SetEnemy(SpaceHostile& hostile) {
    enemy = &hostile;
}

void PlayerSpaceship::OnEnemyDestroyed() {
    if (!enemy)
        return;
    enemy = nullptr;
    Count(AchieveCustomCounters::EnemyKill);
}

void PlayerSpaceship::AddScore(int score) {
    auto* game = GameInstanceUtil::Game();
    if (!Model->AddScore(score) || !game)
        return;
    game->Managers().Achieves().AddPoints(score);
    game->Managers().Achieves().SetCustomTriggerPoints(Model->Score.Value(), 0);
}

void PlayerSpaceship::OnTriggerEnter(engine::Collider& other) {
    if (!IsDevicesReady())
        return;
    auto& met = other.GetObject();
    if (auto* danger = met.Get<IDamagable>())
        OnHit(met, danger->Damage());
    if (auto* help = met.Get<IAidable>())
        Model->ApplyAid(help->Aid());
}

void PlayerSpaceship::OnHit(engine::Object& danger, int damage) {
    const bool isBullet = danger.Get<Bullet>();
    if (shield->IsActive()) {
        shield->ShowBlockedHit();
        if (isBullet)
            Count(AchieveCustomCounters::DefendedFromShoot);
        else if (danger.Get<SpaceAsteroid>())
            Count(AchieveCustomCounters::DefendedFromObstacle);
        return;
    }
    SpawnEffect(hitFXTemplate, GetObject());
    Model->ApplyDamage(damage);
    if (isBullet)
        MoveLeft(0.1f);
}

void PlayerSpaceship::MoveLeft(float distance) {
    GetTransform().SetPosition(GetTransform().Position() - glm::vec3(distance, 0, 0));
}

void PlayerSpaceship::OnLifeLost() {
    SpawnEffect(deathFXTemplate, GetObject());
    MoveLeft(5);
}

} // namespace games::space
