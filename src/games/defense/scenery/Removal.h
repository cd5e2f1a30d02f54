#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/sound/AudioSource.h"
#include "games/defense/enemies/Target.h"

namespace games::defense {

// What removes its own object.

/// After some seconds; a group goes by its death.
class LifeTime : public engine::Component {
public:
    float lifeTime = 5;

    void OnEnabled() override { StartRoutine(DestroyAfterLifeTime(lifeTime)); }

private:
    engine::Routine DestroyAfterLifeTime(float seconds) {
        co_await engine::Seconds(seconds);
        if (auto* target = Get<Target>())
            target->Death();
        else
            GetObject().Destroy();
    }

    BOOST_DESCRIBE_CLASS(LifeTime, (Component), (lifeTime), (), ())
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
