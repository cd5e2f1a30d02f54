#include "engine/sound/AudioListener.h"

#include "engine/scene/Transform.h"

#include <al.h>

namespace engine {

void AudioListener::OnLateFrame(float) {
    // Negates z, because OpenAL's z axis points in the opposite direction.
    auto& transform = GetTransform();
    glm::vec3 position = transform.Position(), forward = transform.Forward(), up = transform.Up();
    const float directions[] = {forward.x, forward.y, -forward.z, up.x, up.y, -up.z};
    alListener3f(AL_POSITION, position.x, position.y, -position.z);
    alListenerfv(AL_ORIENTATION, directions);
}

} // namespace engine
