#pragma once

#include "engine/sound/AudioSource.h"
#include "games/hunt/scope/ScopeProgress.h"

namespace games::hunt {

/// Plays notes at equal steps while the scope charges, the last one shortly before the shot.
class ScopeNotes : public game_host::GameComponent {
public:
    std::vector<engine::Ref<engine::AudioSource>> notes;

    void OnGameTick(float) override;

private:
    size_t heard = 0;

    BOOST_DESCRIBE_CLASS(ScopeNotes, (GameComponent), (notes), (), ())
};

} // namespace games::hunt
