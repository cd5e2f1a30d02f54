#include "games/defense/forest/FadeInOutEffect.h"

namespace games::defense {

void FadeInOutEffect::OnLateFrame(float seconds) {
    if (!effectStarted)
        return;
    SetAlpha(std::max(effectCurve.At(std::min(currentTime / effectTime, 1.f)) - alphaOffset, 0.f));
    currentTime += seconds;
    if (currentTime <= effectTime + seconds)
        return;
    effectStarted = false;
    currentTime = 0;
}

} // namespace games::defense
