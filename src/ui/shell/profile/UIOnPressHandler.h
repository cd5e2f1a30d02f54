#pragma once

#include "engine/scene/Component.h"
#include "widgets/InputListener.h"

namespace ui::shell {

/// Tells when a finger comes down on its object, and again when it leaves.
class UIOnPressHandler : public engine::Component, public widgets::InputListener {
public:
    engine::Event<UIOnPressHandler&> onPress;

    void OnPress(bool) override { onPress.Raise(*this); }

private:
    BOOST_DESCRIBE_CLASS(UIOnPressHandler, (Component), (), (), ())
};

} // namespace ui::shell
