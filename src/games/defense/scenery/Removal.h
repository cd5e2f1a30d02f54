#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/sound/AudioSource.h"
#include "games/defense/enemies/Target.h"

namespace games::defense {

// Components that remove their own object.

/// Removes the object after `lifeTime` seconds, not counting pauses. If the object is a group of enemies, calls
/// Target::Death(), which removes it and can show a particle effect.
class LifeTime : public game_host::GameComponent {
public:
    float lifeTime = 5;

    void OnGameTick(float seconds) override {
        if (Status().IsPaused())
            return;
        lifeTime -= seconds;
        if (lifeTime > 0)
            return;
        if (auto* target = Get<Target>())
            target->Death();
        else
            GetObject().Destroy();
    }

private:
    BOOST_DESCRIBE_CLASS(LifeTime, (GameComponent), (lifeTime), (), ())
};

/// Removes the object after the `duration` of its particle system, even if some particles are still visible. The
/// particle system can be on a child of the object.
class DestroyOverParticleSystem : public engine::Component {
public:
    void OnStarted() override {
        GetObject().DestroyAfter(GetObject().GetInSubtree<engine::ParticleSystem>()->duration);
    }

private:
    BOOST_DESCRIBE_CLASS(DestroyOverParticleSystem, (Component), (), (), ())
};

/// Removes the object when its sound has ended.
class DestroyOnStop : public engine::Component {
public:
    engine::Ref<engine::AudioSource> audioSource; ///< if null, the AudioSource on this object is used

    void OnStarted() override {
        if (!audioSource)
            audioSource = Get<engine::AudioSource>();
        if (audioSource && audioSource->clip)
            GetObject().DestroyAfter(float(audioSource->clip.Length()));
    }

private:
    BOOST_DESCRIBE_CLASS(DestroyOnStop, (Component), (audioSource), (), ())
};

} // namespace games::defense
