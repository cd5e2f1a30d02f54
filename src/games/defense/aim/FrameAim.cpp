#include "games/defense/aim/FrameAim.h"

namespace games::defense {

void FrameAim::OnGameEntered() {
    left = leftBorder->transform.Position().z;
    width = left - rightBorder->transform.Position().z;
    const glm::vec3 scale = boundsViewGO->transform.LocalScale();
    boundsViewGO->transform.SetLocalScale({scale.x * boundsViewXScale, width, scale.z});
    SetFrame(20, 80);
}

void FrameAim::OnGameTick(float) {
    const auto frame = Device().ReadCurrentFrame();
    SetFrame(frame.bottom, frame.top);
}

void FrameAim::SetFrame(int min, int max) {
    const float part = float(max - min) * 0.01f, middle = float(min) * 0.01f + part * 0.5f;
    const glm::vec3 scale = GetTransform().LocalScale();
    GetTransform().SetPosition(
        {targetPosition->transform.Position().x, GetTransform().Position().y, left - middle * width});
    GetTransform().SetLocalScale({scale.x, scale.y, part});
}

} // namespace games::defense
