#include "games/defense/hud/AimTargetMovable.h"

namespace games::defense {

void AimTargetMovable::OnGameTick(float seconds) {
    if (isPause)
        return;
    const auto frame = Device().ReadCurrentFrame();
    const float value = std::min(Device().ReadValueF(), 1.f);
    const float bottom = float(frame.bottom) / 100, top = float(frame.top) / 100;
    const float goal = originPosition.y + CalculateOffset(value, bottom, top) * outerOffset;
    const float height = engine::SmoothDamp(GetTransform().LocalPosition().y, goal, velocityMove, smoothTime, seconds);
    GetTransform().SetLocalPosition({originPosition.x, height, originPosition.z});
    const bool isInside = bottom <= value && value <= top;
    redCrosshair->SetActive(!isInside);
    greenCrosshair->SetActive(isInside);
}

float AimTargetMovable::CalculateOffset(float value, float bottom, float top) {
    const float center = (bottom + top) / 2;
    if (bottom <= value && value <= top)
        return top > center ? (value - center) / (top - center) : 0;
    if (value > center)
        return 1 + (top < 1 ? (value - top) / (1 - top) : 0);
    return -1 + (bottom > 0 ? (value - bottom) / bottom : 0);
}

} // namespace games::defense
