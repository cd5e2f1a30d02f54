#pragma once

#include "engine/physics/Collider.h"
#include "game_host/core/GameComponent.h"

namespace games::defense {

/// Enables a spell's collider after a delay, so that a spell that rises beneath a group doesn't hit at once. Pauses
/// don't count.
class AreaSpellColliderEnabler : public game_host::GameComponent {
public:
    engine::Ref<engine::SphereCollider> collider; ///< null: this object's
    float delay = 1; ///< seconds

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
