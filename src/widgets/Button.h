#pragma once

#include "engine/scene/Component.h"
#include "widgets/InputListener.h"
#include "widgets/Widget.h"

namespace widgets {

enum class ButtonState { Normal, Hover, Pressed, Disabled };
BOOST_DESCRIBE_ENUM(ButtonState, Normal, Hover, Pressed, Disabled)

/// Makes the widget on its object clickable. While this component is disabled, the widget looks disabled and can't be
/// clicked.
///
/// The button animates the colour of its `target` widget, and overwrites a colour that an onClick handler sets there.
/// Set `defaultColor` in the handler instead, and call UpdateColor().
///
///     <Image sprite="button" type="Sliced"/><Label text="Start"/><Button onClick="Menu.OnStart"/>
class Button : public engine::Component, public InputListener {
public:
    engine::Ref<Widget> target; ///< the widget whose colour changes; by default the first one on the object
    /// Colours of the `target` widget in each state. If a colour isn't set, it is calculated from the widget's normal
    /// colour.
    std::optional<engine::Color> defaultColor, hover, pressed, disabledColor;
    float duration = 0.12f; ///< duration of a colour change, in seconds
    /// Ignores the second click of a double tap. Set this if a second click would undo the first one, or skip a page.
    bool countsDoubleTapOnce = false;
    bool clicksOnEnter = false; ///< if true, the Enter key clicks this button unless there are several of this kind
    engine::Event<> onClick;

    ButtonState State() const { return state; }
    bool IsHovered() const { return state == ButtonState::Hover; }
    bool IsPressed() const { return state == ButtonState::Pressed; }
    void SetState(ButtonState next, bool immediate);
    void UpdateColor(bool immediate); ///< call after changing the colours

    /// Returns the button whose onClick is being raised, or null.
    static Button* Current();
    double AppearanceTime() const { return appearanceTime; } ///< value of Clock::Time() when the button appeared

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame(float seconds) override;
    void OnPress(bool down) override;
    void OnClick() override;
    bool CountsDoubleTapOnce() const override { return countsDoubleTapOnce; }
    void OnHover(bool over) override;

private:
    engine::Color ColorOf(ButtonState of) const;
    void UpdateState();

    ButtonState state = ButtonState::Normal;
    bool isOver = false, isDown = false;
    double appearanceTime = 0;
    engine::Color targetNormalColor{1}; ///< colour of the `target` widget in ButtonState::Normal
    engine::Color from{1}, to{1};
    float progress = 1; ///< progress of the colour change from `from` to `to`, 0..1

    BOOST_DESCRIBE_CLASS(Button, (Component),
                         (target, defaultColor, hover, pressed, disabledColor, duration, countsDoubleTapOnce,
                          clicksOnEnter, onClick),
                         (), ())
};

} // namespace widgets
