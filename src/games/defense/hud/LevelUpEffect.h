#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/sound/AudioSource.h"
#include "games/defense/spawn/ChangeLevelStateSystem.h"

namespace games::defense {

/// Plays the particles and the sound on this object whenever the player reaches a new level.
class LevelUpEffect : public engine::Component {
public:
    engine::Ref<ChangeLevelStateSystem> levelSystem;

    void OnStarted() override {
        reached = &levelSystem->CurrentState();
        levelSystem->OnLevelStateChanged.Add({this, &LevelUpEffect::Play});
    }

private:
    void Play(const LevelState& level) {
        if (std::exchange(reached, &level) == &level)
            return; // not a new level: OnLevelStateChanged is also raised when the game begins
        Get<engine::ParticleSystem>()->Play();
        Get<engine::AudioSource>()->Play();
    }

    const LevelState* reached = nullptr;

    BOOST_DESCRIBE_CLASS(LevelUpEffect, (Component), (levelSystem), (), ())
};

} // namespace games::defense
