#pragma once

#include "engine/scene/Object.h"
#include "engine/sound/AudioSource.h"
#include "games/defense/castle/Events.h"

namespace games::defense {

/// Plays a sound whenever `destoryEvent` reports a hit on the castle.
class OnDestroyEventPlay : public engine::Component {
public:
    engine::Ref<engine::AudioSource> audioSource; ///< if null, an AudioSource is added to this object
    engine::Ref<IHaveDestructionEvent> destoryEvent;

    void AudioPlay() { audioSource->Play(); }
    void OnStarted() override {
        if (!audioSource)
            audioSource = &GetObject().Add<engine::AudioSource>();
        destoryEvent->OnDestructionEvent.Add({this, &OnDestroyEventPlay::AudioPlay});
    }

private:
    BOOST_DESCRIBE_CLASS(OnDestroyEventPlay, (Component), (audioSource, destoryEvent), (), ())
};

} // namespace games::defense
