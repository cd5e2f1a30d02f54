#pragma once

#include "engine/scene/Object.h"
#include "engine/sound/AudioSource.h"

namespace ui::shell {

/// Fades out the music on this object after the welcome screen has closed.
class WelcomeMusic : public engine::Component {
public:
    float fadeTime = 8; ///< duration of the fade-out in seconds

    void FadeOut() {
        GetObject().SetParent(nullptr);
        volume = Get<engine::AudioSource>()->volume;
        isFadingOut = true;
    }

    void OnFrame(float seconds) override {
        if (!isFadingOut)
            return;
        auto& music = *Get<engine::AudioSource>();
        music.volume -= volume * seconds / fadeTime;
        if (music.volume <= 0)
            GetObject().Destroy();
    }

private:
    bool isFadingOut = false;
    float volume = 0; ///< volume at the start of the fade-out

    BOOST_DESCRIBE_CLASS(WelcomeMusic, (Component), (fadeTime), (), ())
};

} // namespace ui::shell
