#include "game_host/feedback/FeedbackBinding.h"

#include "engine/core/Maths.h"

namespace game_host {

void FeedbackBinding::OnEnabled() {
    if (SuccessMeter::Find())
        Apply(shown);
}

void FeedbackBinding::OnFrame(float seconds) {
    if (!successMeter)
        return;
    const float part = engine::Clamp01((Value() - start) / std::max(end - start, 0.001f));
    shown += std::clamp(part - shown, -maxChangePerSecond * seconds, maxChangePerSecond * seconds);
    Apply(shown);
}

float FeedbackBinding::Value() const {
    switch (source) {
    case FeedbackSource::RecentSuccess:
        return successMeter->RecentSuccess();
    case FeedbackSource::TotalSuccess:
        return successMeter->TotalSuccess();
    default:
        return successMeter->ClosenessToTarget();
    }
}

} // namespace game_host
