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
    const float part = engine::Clamp01((Value() - start) / std::max(end - start, 0.001f));
    shown += std::clamp(part - shown, -quickest * seconds, quickest * seconds);
    Apply(shown);
}

float MirrorBinding::Value() const {
    switch (source) {
    case MirrorSource::Flow:
        return mirror->Flow();
    case MirrorSource::Journey:
        return mirror->Journey();
    default:
        return mirror->Closeness();
    }
}

} // namespace game_host
