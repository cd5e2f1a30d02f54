#include "game_host/hud/FrameDisplay.h"

namespace game_host {

static void TakeIfPart(float& bound, float value) {
    if (value >= 0 && value <= 1)
        bound = value;
}

void FrameDisplay::UpdateData(float min, float max, float center) {
    if (!frame)
        return;
    TakeIfPart(minBounds, min);
    TakeIfPart(maxBounds, max);
    TakeIfPart(centerFrame, center);
    frame->SetAnchorMinMax({0, minBounds}, {1, maxBounds});
}

} // namespace game_host
