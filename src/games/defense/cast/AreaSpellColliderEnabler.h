#pragma once

#include "engine/physics/Collider.h"
#include "game_host/core/GameComponent.h"

namespace games::defense {

/// Lets a spell that comes up beneath a group strike only after a while. Pauses don't count.
class AreaSpellColliderEnabler : public game_host::GameComponent {
public:
    engine::Ref<engine::SphereCollider> collider; ///< none: this object's
    float delay = 1; ///< seconds

    void OnCreated() override {
        if (!collider)
            collider = Get<engine::SphereCollider>();
        collider->SetEnabled(false);
    }
    void OnGamePauseChanged(bool isPaused) override { isPause = isPaused; }
    void OnGameFrame(float seconds) override {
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
