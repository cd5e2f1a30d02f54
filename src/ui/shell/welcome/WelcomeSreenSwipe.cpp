#include "ui/shell/welcome/WelcomeSreenSwipe.h"

#include "engine/scene/Object.h"
#include "ui/shell/welcome/WelcomScreen.h"
#include "widgets/InputRouter.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <cmath>

namespace ui::shell {

void WelcomeSreenSwipe::OnFrame(float) {
    const auto& touches = engine::Input::Get().Touches();
    if (touches.empty())
        return;
    const engine::Touch& first = touches.front();
    if (first.phase == engine::TouchPhase::Began && IsTopmostAt(first.position))
        touchStartPos = first.position;
    if (first.phase != engine::TouchPhase::Ended && first.phase != engine::TouchPhase::Cancelled)
        return;
    const auto start = std::exchange(touchStartPos, std::nullopt);
    if (start && first.phase == engine::TouchPhase::Ended && DirectionOf(first.position - *start) == Dir4::Up)
        Get<WelcomScreen>()->OnStartPressed();
}

/// Returns true if the position is on this screen, and not on something on top of it, such as a dialog.
bool WelcomeSreenSwipe::IsTopmostAt(glm::vec2 position) const {
    const auto* touched = widgets::InputRouter::ObjectAt(position);
    return !touched || touched->IsInSubtreeOf(GetObject());
}

std::optional<Dir4> WelcomeSreenSwipe::DirectionOf(glm::vec2 stroke) const {
    if (glm::length(stroke) <= minSwipeDistancePixels)
        return std::nullopt;
    const float angle = glm::degrees(std::atan2(stroke.x, stroke.y)); // 0 is up, and angles increase clockwise
    const int sector = int(std::fmod(angle + 360 + 45, 360.0f) / 90);
    return Dir4(sector);
}

} // namespace ui::shell
