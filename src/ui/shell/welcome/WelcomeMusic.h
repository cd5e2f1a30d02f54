#pragma once

#include "engine/sound/AudioSource.h"

namespace ui::shell {

/// Lets the music on its object outlive the picture that it came with, and fade away.
class WelcomeMusic : public engine::Component {
public:
    float fadeTime = 8; ///< seconds

    void Leave() {
        GetObject().SetParent(nullptr);
        volume = Get<engine::AudioSource>()->volume;
        isLeaving = true;
    }

    void OnFrame(float seconds) override {
        if (!isLeaving)
            return;
        auto& music = *Get<engine::AudioSource>();
        music.volume -= volume * seconds / fadeTime;
        if (music.volume <= 0)
            GetObject().Destroy();
    }

private:
    bool isLeaving = false;
    float volume = 0; ///< when it left

    BOOST_DESCRIBE_CLASS(WelcomeMusic, (Component), (fadeTime), (), ())
};

} // namespace ui::shell
