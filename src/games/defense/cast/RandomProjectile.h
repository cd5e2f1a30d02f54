#pragma once

#include "engine/core/Random.h"
#include "games/defense/cast/Fire.h"

namespace games::defense {

/// Gives the mage a random spell at the start of the game.
class RandomProjectile : public engine::Component {
public:
    engine::Ref<Fire> fire;
    std::vector<engine::Ref<engine::Object>> projectiles; ///< templates of the spells; at least one
    /// Effects of failed spells. Ignored unless there is one for each spell.
    std::vector<engine::Ref<engine::Object>> projectilesFail;

    void OnStarted() override {
        const auto choice = size_t(engine::Random::Shared().Range(0, int(projectiles.size())));
        fire->SetProjectile(projectiles[choice]);
        if (projectilesFail.size() == projectiles.size())
            fire->SetProjectileFail(projectilesFail[choice]);
    }

private:
    BOOST_DESCRIBE_CLASS(RandomProjectile, (Component), (fire, projectiles, projectilesFail), (), ())
};

} // namespace games::defense
