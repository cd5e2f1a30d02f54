#include "games/planes/aerostat/AerostatShape.h"

#include "engine/core/Clock.h"

namespace games::planes {

void AerostatShape::Init() {
    for (auto& item : flame) {
        item.StartSize = item.Flame->startSize;
        item.Flame->startSize = 0;
    }
    isInited = true;
    SetFlameEnabled(false);
}

void AerostatShape::SetFlameEnabled(bool on) {
    if (!isInited)
        return;
    flameActive = on;
    if (on)
        for (auto& item : flame)
            item.Flame->startSize = item.StartSize;
    for (auto& each : additionalFlames)
        each->SetActive(on);
}

void AerostatShape::OnLateFrame(float seconds) {
    if (!isInited || flameActive)
        return;
    const float step = flameStep * engine::Clock::Frames(seconds);
    for (auto& item : flame) {
        auto& size = item.Flame->startSize;
        size = {std::max(size.min - step, 0.f), std::max(size.max - step, 0.f)};
    }
}

} // namespace games::planes
