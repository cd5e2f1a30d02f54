#include "widgets/Toggle.h"

#include "engine/scene/GuardedCallback.h"
#include "engine/scene/World.h"

namespace widgets {

static Toggle* currentToggle = nullptr;

Toggle* Toggle::Current() {
    return currentToggle;
}

void Toggle::OnCreated() {
    Widget::MakeTouchable(GetObject());
}

void Toggle::OnClick() {
    if (!IsActiveAndEnabled() || (group && value))
        return;
    SetValue(!value);
}

void Toggle::Change(bool on, bool notify) {
    if (on == value)
        return;
    value = on;
    if (!IsActiveAndEnabled()) {
        shown = value;
        Show();
    }
    if (on && group)
        for (auto* other : engine::World::Get().FindAll<Toggle>(true))
            if (other != this && other->group == group)
                other->Change(false, notify);
    if (!notify)
        return;
    Toggle* outer = std::exchange(currentToggle, this);
    engine::RunGuarded(*this, "onChange", [&] { onChange.Raise(); });
    currentToggle = outer;
}

void Toggle::OnFrame(float seconds) {
    float aim = value;
    if (shown == aim)
        return;
    float step = duration > 0 ? seconds / duration : 1;
    shown = aim > shown ? std::min(shown + step, aim) : std::max(shown - step, aim);
    Show();
}

void Toggle::Show() {
    if (mark)
        mark->SetAlpha(shown);
    if (thumb) {
        auto& transform = thumb->GetTransform();
        if (!thumbPositionWhenOff)
            thumbPositionWhenOff = transform.LocalPosition();
        float eased = shown * shown * (3 - 2 * shown);
        transform.SetLocalPosition(*thumbPositionWhenOff + glm::vec3(travel * eased, 0));
    }
}

} // namespace widgets
