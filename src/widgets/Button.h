#pragma once

#include "engine/scene/Component.h"
#include "widgets/InputListener.h"
#include "widgets/Widget.h"

namespace widgets {

enum class ButtonState { Normal, Hover, Pressed, Disabled };
BOOST_DESCRIBE_ENUM(ButtonState, Normal, Hover, Pressed, Disabled)

/// Makes its object's widget something to tap. Switched off as a component, it looks disabled and can't be clicked.
///
///     <Image sprite="button" type="Sliced"/><Label text="Start"/><Button onClick="Menu.OnStart"/>
class Button : public engine::Component, public InputListener {
public:
    engine::Ref<Widget> target; ///< takes the colours; the object's first widget unless given
    /// What isn't given follows from the target's own colour.
    std::optional<engine::Color> defaultColor, hover, pressed, disabledColor;
    float duration = 0.12f; ///< seconds from one colour to the next
    bool doubleAsOne = false; ///< for what a second click would take back: a double one counts once
    engine::Event<> onClick;

    bool IsEnabled() const { return IsActiveAndEnabled(); }
    ButtonState State() const { return state; }
    bool IsHovered() const { return state == ButtonState::Hover; }
    bool IsPressed() const { return state == ButtonState::Pressed; }
    void SetState(ButtonState next, bool immediate);
    void UpdateColor(bool immediate); ///< after the colours were changed

    /// The button whose click is being told.
    static Button* Current();

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame(float seconds) override;
    void OnPress(bool down) override;
    void OnClick() override;
    void OnHover(bool over) override;

private:
    engine::Color ColorOf(ButtonState of) const;
    void ShowState();

    ButtonState state = ButtonState::Normal;
    bool isOver = false, isDown = false;
    engine::Color ownColor{1}; ///< the target's, when it was last left alone
    engine::Color from{1}, to{1};
    float progress = 1; ///< from one colour to the other

    BOOST_DESCRIBE_CLASS(Button, (Component),
                         (target, defaultColor, hover, pressed, disabledColor, duration, doubleAsOne, onClick), (), ())
};

} // namespace widgets
