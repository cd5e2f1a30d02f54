#pragma once

#include "engine/scene/Object.h"
#include "engine/sound/AudioSource.h"

namespace games::defense {

/// Plays its clips one after another in a loop. If there are several, they should start and end quietly, because there
/// is a short gap between them.
class EmbientSound : public engine::Component {
public:
    std::vector<engine::AudioClip> audioClips;
    engine::Ref<engine::AudioSource> audioSource; ///< if null, the AudioSource on this object is used

    void OnStarted() override {
        if (!audioSource)
            audioSource = Get<engine::AudioSource>();
        if (!audioSource || audioClips.empty())
            return;
        audioSource->loop = audioClips.size() == 1; // repeats a single clip without a gap
        StartRoutine(PlayInLoop());
    }

private:
    engine::Routine PlayInLoop() {
        for (size_t i = 0;; i = (i + 1) % audioClips.size()) {
            audioSource->clip = audioClips[i];
            co_await engine::Until([this] { return audioSource->clip.IsReady(); });
            audioSource->Play();
            co_await engine::Until([this] { return !audioSource->IsPlaying(); });
        }
    }

    BOOST_DESCRIBE_CLASS(EmbientSound, (Component), (audioClips, audioSource), (), ())
};

} // namespace games::defense
