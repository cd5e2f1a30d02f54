#pragma once

#include "engine/physics/Collider.h"
#include "game_host/core/GameComponent.h"

namespace games::defense {

/// Enables a spell's collider after a delay, so that a spell that appears below a group of enemies doesn't hit them
/// immediately. Game pauses don't count towards the delay.
class AreaSpellColliderEnabler : public game_host::GameComponent {
public:
    engine::Ref<engine::SphereCollider> collider; ///< if null, the SphereCollider on this object is used
    float delay = 1; ///< seconds until the collider is enabled

    void OnCreated() override {
        if (!collider)
            collider = Get<engine::SphereCollider>();
        collider->SetEnabled(false);
    }
    void OnGamePauseChanged(bool isPaused) override { isPause = isPaused; }
    void OnGameTick(float seconds) override {
        if (isPause || !isCountingDown)
            return;
        delay -= seconds;
        isCountingDown = delay > 0;
        if (!isCountingDown && collider)
            collider->SetEnabled(true);
    }

private:
    bool isPause = false;
    bool isCountingDown = true;

    BOOST_DESCRIBE_CLASS(AreaSpellColliderEnabler, (GameComponent), (collider, delay), (), ())
};

} // namespace games::defense
