#pragma once

#include "engine/sound/AudioSource.h"

namespace ui::shell {

/// Lets the music on its object continue after the welcome screen has closed, and fades it out.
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
    float volume = 0; ///< when the fade-out began

    BOOST_DESCRIBE_CLASS(WelcomeMusic, (Component), (fadeTime), (), ())
};

} // namespace ui::shell
