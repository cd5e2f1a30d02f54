#include "widgets/Button.h"

#include "engine/core/Clock.h"

namespace widgets {

using engine::Color;

static Button* currentButton = nullptr;

Button* Button::Current() {
    return currentButton;
}

void Button::OnCreated() {
    Widget& widget = Widget::MakeTouchable(GetObject());
    if (!target)
        target = &widget;
    targetNormalColor = target->color;
    if (!IsEnabled())
        SetState(ButtonState::Disabled, true);
}

void Button::OnEnabled() {
    isOver = isDown = false;
    appearanceTime = engine::Clock::Get().Time();
    SetState(ButtonState::Normal, true);
}

void Button::OnDisabled() {
    SetState(ButtonState::Disabled, true);
}

void Button::OnPress(bool down) {
    isDown = down;
    UpdateState();
}

void Button::OnHover(bool over) {
    isOver = over;
    UpdateState();
}

void Button::OnClick() {
    if (!IsActiveAndEnabled())
        return;
    Button* before = std::exchange(currentButton, this);
    try {
        onClick.Raise();
    } catch (...) {
        currentButton = before;
        throw;
    }
    currentButton = before;
}

void Button::UpdateState() {
    if (IsActiveAndEnabled())
        SetState(isDown ? ButtonState::Pressed : isOver ? ButtonState::Hover : ButtonState::Normal, false);
}

Color Button::ColorOf(ButtonState of) const {
    const Color normal = defaultColor.value_or(targetNormalColor);
    auto shaded = [&](float light, float alpha) { return Color(glm::vec3(normal) * light, normal.a * alpha); };
    if (of == ButtonState::Hover)
        return hover.value_or(shaded(0.95f, 1));
    if (of == ButtonState::Pressed)
        return pressed.value_or(shaded(0.8f, 1));
    if (of == ButtonState::Disabled)
        return disabledColor.value_or(shaded(1, 0.4f));
    return normal;
}

void Button::SetState(ButtonState next, bool immediate) {
    if (!target)
        return;
    if (state == ButtonState::Normal && progress >= 1)
        targetNormalColor = target->color;
    state = next;
    UpdateColor(immediate);
}

void Button::UpdateColor(bool immediate) {
    if (!target)
        return;
    from = target->color;
    to = ColorOf(state);
    progress = immediate || duration <= 0 || from == to ? 1 : 0;
    if (progress >= 1)
        target->color = to;
}

void Button::OnFrame(float seconds) {
    if (progress >= 1 || !target)
        return;
    progress = std::min(progress + seconds / duration, 1.f);
    target->color = engine::Lerp(from, to, progress);
}

} // namespace widgets
