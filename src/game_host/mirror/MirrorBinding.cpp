#include "game_host/mirror/MirrorBinding.h"

#include "engine/core/Maths.h"

namespace game_host {

void MirrorBinding::OnEnabled() {
    if (Mirror::Find())
        Apply(shown);
}

void MirrorBinding::OnFrame(float seconds) {
    if (!mirror)
        return;
    const float value = source == MirrorSource::Flow ? mirror->Flow() : mirror->Closeness();
    const float part = engine::Clamp01((value - start) / std::max(end - start, 0.001f));
    shown += std::clamp(part - shown, -quickest * seconds, quickest * seconds);
    Apply(shown);
}

} // namespace game_host
