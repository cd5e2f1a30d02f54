#pragma once

#include "engine/scene/Component.h"
#include "widgets/InputListener.h"

namespace ui::shell {

/// Raises an event when this object is pressed, and when it is released.
class UIOnPressHandler : public engine::Component, public widgets::InputListener {
public:
    engine::Event<UIOnPressHandler&> onPress;

    bool IsPressed() const { return isPressed; }

    void OnPress(bool isDown) override {
        isPressed = isDown;
        onPress.Raise(*this);
    }

private:
    bool isPressed = false;

    BOOST_DESCRIBE_CLASS(UIOnPressHandler, (Component), (), (), ())
};

} // namespace ui::shell
