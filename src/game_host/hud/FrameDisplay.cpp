#include "game_host/hud/FrameDisplay.h"

namespace game_host {

static void AssignIfFraction(float& bound, float value) {
    if (value >= 0 && value <= 1)
        bound = value;
}

void FrameDisplay::UpdateData(float min, float max, float center) {
    if (!frame)
        return;
    AssignIfFraction(minBounds, min);
    AssignIfFraction(maxBounds, max);
    AssignIfFraction(centerFrame, center);
    frame->SetAnchorMinMax({0, minBounds}, {1, maxBounds});
}

} // namespace game_host
