#pragma once

#include "engine/sound/AudioSource.h"
#include "games/hunt/scope/ScopeProgress.h"

namespace games::hunt {

/// Lets the charge be heard: a note at each even part of the way, the last of them before the shot.
class ScopeNotes : public game_host::GameComponent {
public:
    std::vector<engine::Ref<engine::AudioSource>> notes;

    void OnGameFrame(float) override;

private:
    size_t heard = 0;

    BOOST_DESCRIBE_CLASS(ScopeNotes, (GameComponent), (notes), (), ())
};

} // namespace games::hunt
