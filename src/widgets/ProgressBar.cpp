#include "widgets/ProgressBar.h"

#include "engine/scene/GuardedCallback.h"

namespace widgets {

static ProgressBar* currentBar = nullptr;

ProgressBar* ProgressBar::Current() {
    return currentBar;
}

void ProgressBar::Change(float newValue, bool notify) {
    float before = value;
    value = newValue;
    if (value == before)
        return;
    Show();
    if (!notify)
        return;
    ProgressBar* outer = std::exchange(currentBar, this);
    engine::RunGuarded(*this, "onChange", [&] { onChange.Raise(); });
    currentBar = outer;
}

Widget* ProgressBar::Track() const {
    return foreground ? foreground.Get() : Get<Widget>();
}

void ProgressBar::Show() {
    if (foreground && foreground->type == SpriteType::Filled)
        foreground->fillAmount = value;
    else if (foreground)
        foreground->drawRegion = upright ? glm::vec4(0, 0, 1, value) : glm::vec4(0, 0, value, 1);
    if (foreground)
        foreground->SetEnabled(value > 0.001f);
    Widget* track = Track();
    if (!thumb || !track)
        return;
    track->UpdateAnchors(); // otherwise a new bar's track would have no size until the next layout
    engine::Rect rect = track->LocalRect();
    glm::vec2 place = (rect.min + rect.max) * 0.5f;
    const int axis = upright;
    place[axis] = glm::mix(rect.min[axis], rect.max[axis], float(value));
    thumb->GetTransform().SetPosition(track->GetTransform().PointToWorld({place, 0}));
}

} // namespace widgets
