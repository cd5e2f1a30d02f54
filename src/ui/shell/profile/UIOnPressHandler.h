#pragma once

#include "engine/scene/Component.h"
#include "widgets/InputListener.h"

namespace ui::shell {

/// Tells when a finger comes down on its object, and again when it leaves.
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
