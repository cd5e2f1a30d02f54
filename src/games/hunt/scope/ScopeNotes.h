#pragma once

#include "engine/sound/AudioSource.h"
#include "games/hunt/scope/ScopeProgress.h"

namespace games::hunt {

/// Plays a series of notes while the scope charges, at equal steps of its charge. The last note comes shortly before
/// the scope is fully charged.
class ScopeNotes : public game_host::GameComponent {
public:
    std::vector<engine::Ref<engine::AudioSource>> notes;

    void OnGameTick(float) override;

private:
    size_t lastStep = 0;

    BOOST_DESCRIBE_CLASS(ScopeNotes, (GameComponent), (notes), (), ())
};

} // namespace games::hunt
