#pragma once

#include "engine/scene/Component.h"

namespace engine {

/// The ears: where sounds with a place are heard from. One is enough, on the camera's object.
class AudioListener : public Component {
public:
    /// Of everything that sounds through an AudioSource, 0 to 1.
    static void SetVolume(float value) { volume = value; }
    static float Volume() { return volume; }
    /// The same once more, for a picture that comes or goes with its sound: 0 in the dark, 1 in the light.
    static void SetFade(float value) { fade = value; }
    static float Fade() { return fade; }

    void OnLateFrame(float) override;

private:
    static inline float volume = 1;
    static inline float fade = 1;

    BOOST_DESCRIBE_CLASS(AudioListener, (Component), (), (), ())
};

} // namespace engine
