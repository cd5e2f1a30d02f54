#include "game_host/feedback/FeedbackBinding.h"

#include "engine/core/Maths.h"

namespace game_host {

void FeedbackBinding::OnEnabled() {
    if (Feedback::Find())
        Apply(shown);
}

void FeedbackBinding::OnFrame(float seconds) {
    if (!feedback)
        return;
    const float part = engine::Clamp01((Value() - start) / std::max(end - start, 0.001f));
    shown += std::clamp(part - shown, -maxChangePerSecond * seconds, maxChangePerSecond * seconds);
    Apply(shown);
}

float FeedbackBinding::Value() const {
    switch (source) {
    case FeedbackSource::RecentSuccess:
        return feedback->RecentSuccess();
    case FeedbackSource::TotalSuccess:
        return feedback->TotalSuccess();
    default:
        return feedback->Closeness();
    }
}

} // namespace game_host
