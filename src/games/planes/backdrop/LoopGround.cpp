#include "games/planes/backdrop/LoopGround.h"

namespace games::planes {

void LoopGround::OnStarted() {
    if (groundItems.empty())
        return SetEnabled(false);
    ScheduleTileMove((index + 1) % groundItems.size());
}

void LoopGround::ScheduleTileMove(size_t tile) {
    nextX = GetTransform().Position().x - groundItems[tile]->transform.Position().x * itemMovePercent;
}

void LoopGround::OnLateFrame(float) {
    if (GetTransform().Position().x >= nextX)
        return;
    const size_t count = groundItems.size();
    const glm::vec3 last = groundItems[(index + count - 1) % count]->transform.Position();
    groundItems[index]->transform.SetPosition(last + glm::vec3(offset, 0, 0));
    index = (index + 1) % count;
    ScheduleTileMove(index);
}

} // namespace games::planes
