#pragma once

#include "engine/sound/AudioSource.h"
#include "framework/core/ResourcePool.h"
#include "games/flight/SpawnTimer.h"
#include "games/space/battle/Bullet.h"

namespace games::space {

/// A gun with its own pool of bullets, and a timer for regular shots.
class Gun {
public:
    struct Shot {
        std::string name; ///< name of the bullet's object
        int damage;
        float speed;
        framework::core::MoveDirection direction;
    };

    engine::Ref<engine::Object> muzzle;
    engine::Ref<engine::Object> container; ///< parent of the bullets; if null, the shooter's parent is used
    engine::AudioClip sound;
    float shotVolume = 1;

    /// Creates the pool of bullets, and adds an AudioSource to the shooter.
    void Load(engine::Object& shooter, engine::Object* bullet, float volume);
    bool AdvanceTimer(float seconds, float interval) { return timer.Advance(seconds, interval); }
    void Fire(const Shot& shot);

private:
    void Place(engine::Object& bullet) const;

    std::unique_ptr<framework::core::ResourcePool<Bullet>> pool;
    engine::Ref<engine::AudioSource> source;
    flight::SpawnTimer timer;
};

} // namespace games::space
