#include "game_host/mirror/MirrorBinding.h"

#include "engine/core/Maths.h"

namespace game_host {

void MirrorBinding::OnFrame(float) {
    if (!mirror)
        return;
    const float value = source == MirrorSource::Flow ? mirror->Flow() : mirror->Closeness();
    Apply(engine::Clamp01((value - start) / std::max(end - start, 0.001f)));
}

} // namespace game_host
