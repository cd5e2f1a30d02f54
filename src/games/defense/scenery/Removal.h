#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/sound/AudioSource.h"
#include "games/defense/enemies/Target.h"

namespace games::defense {

// What removes its own object.

/// After some seconds, in which pauses don't count: what waits through one is there afterwards. A group goes by its
/// death.
class LifeTime : public game_host::GameComponent {
public:
    float lifeTime = 5;

    void OnGameFrame(float seconds) override {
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

/// When the particles on it, or on its first child, have had their time.
class DestroyOverParticleSystem : public engine::Component {
public:
    void OnStarted() override { GetObject().DestroyAfter(GetObject().GetBelow<engine::ParticleSystem>()->duration); }

private:
    BOOST_DESCRIBE_CLASS(DestroyOverParticleSystem, (Component), (), (), ())
};

/// When its sound has ended.
class DestroyOnStop : public engine::Component {
public:
    engine::Ref<engine::AudioSource> audioSource; ///< none: this object's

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
