#include "games/space/battle/Gun.h"

namespace games::space {

void Gun::Load(engine::Object& shooter, engine::Object* bullet, float volume) {
    pool = std::make_unique<framework::core::ResourcePool<Bullet>>(bullet, 0);
    source = &shooter.Add<engine::AudioSource>();
    source->volume = volume;
}

void Gun::Fire(const Shot& shot) {
    source->PlayOneShot(sound, shotVolume);
    Bullet& bullet = pool->Get();
    bullet.GetObject().SetName(shot.name);
    Place(bullet.GetObject());
    bullet.SetDamage(shot.damage);
    bullet.Speed = shot.speed;
    bullet.Direction = shot.direction;
    bullet.Play();
}

void Gun::Place(engine::Object& bullet) const {
    if (container) {
        bullet.SetParent(container, false);
        bullet.transform.SetLocalPosition(muzzle->transform.LocalPosition());
        return;
    }
    bullet.SetParent(source->GetObject().Parent(), false);
    bullet.transform.SetPosition(muzzle->transform.Position());
}

} // namespace games::space
