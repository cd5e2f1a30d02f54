#pragma once

#include "engine/sound/AudioSource.h"
#include "games/hunt/scope/ScopeProgress.h"

namespace games::hunt {

/// Plays musical notes at equal steps while the weapon charges, the last one shortly before it is fully charged.
class ScopeChargeSounds : public game_host::GameComponent {
public:
    std::vector<engine::Ref<engine::AudioSource>> notes;

    void OnGameTick(float) override;

private:
    size_t lastChargeStep = 0;

    BOOST_DESCRIBE_CLASS(ScopeChargeSounds, (GameComponent), (notes), (), ())
};

} // namespace games::hunt
