#pragma once

#include "engine/scene/Component.h"

namespace engine {

/// The position and direction from which spatial sounds are heard. Add this component to the camera's object.
class AudioListener : public Component {
public:
    /// Sets the volume of all AudioSources, from 0 to 1.
    static void SetVolume(float value) { volume = value; }
    static float Volume() { return volume; }
    /// Sets an additional volume factor for all sounds, from 0 to 1, to fade them together with the screen.
    static void SetFadeVolume(float value) { fadeVolume = value; }
    static float FadeVolume() { return fadeVolume; }

    void OnLateFrame(float) override;

private:
    static inline float volume = 1;
    static inline float fadeVolume = 1;

    BOOST_DESCRIBE_CLASS(AudioListener, (Component), (), (), ())
};

} // namespace engine
