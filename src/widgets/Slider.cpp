#include "widgets/Slider.h"

#include "widgets/InputRouter.h"

namespace widgets {

void Slider::OnCreated() {
    if (auto* widget = Get<Widget>())
        widget->collider = true;
    ProgressBar::OnCreated();
}

void Slider::OnPress(bool down) {
    if (down && IsActiveAndEnabled())
        MoveTo(InputRouter::Get().LastWorldPosition());
}

bool Slider::WantsDrag(glm::vec2 direction) const {
    return IsActiveAndEnabled() && (std::abs(direction.y) > std::abs(direction.x)) == upright;
}

void Slider::OnDrag(glm::vec3, glm::vec3 to) {
    MoveTo(to);
}

void Slider::MoveTo(glm::vec3 position) {
    Widget* track = Track();
    if (!track)
        return;
    const int axis = upright;
    engine::Rect rect = track->LocalRect();
    float length = rect.max[axis] - rect.min[axis];
    if (length <= 0)
        return;
    float reached = engine::Clamp01((track->GetTransform().PointToLocal(position)[axis] - rect.min[axis]) / length);
    if (steps > 1)
        reached = std::round(reached * float(steps - 1)) / float(steps - 1);
    SetValue(reached);
}

} // namespace widgets
