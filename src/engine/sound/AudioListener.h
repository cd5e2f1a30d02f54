#pragma once

#include "engine/scene/Component.h"

namespace engine {

/// The ears: where sounds with a place are heard from. One is enough, on the camera's object.
class AudioListener : public Component {
public:
    /// Of everything that sounds through an AudioSource, 0 to 1.
    static void SetVolume(float value) { volume = value; }
    static float Volume() { return volume; }

    void OnLateFrame(float) override;

private:
    static inline float volume = 1;

    BOOST_DESCRIBE_CLASS(AudioListener, (Component), (), (), ())
};

} // namespace engine
