#pragma once

#include "ui/shell/navigation/ShellScreen.h"
#include "widgets/InputListener.h"

namespace ui::shell {

/// When tapped, does the same as the back key on this screen.
class BackButton : public engine::Component, public widgets::InputListener {
public:
    void OnClick() override {
        if (auto* screen = GetObject().GetAbove<ShellScreen>())
            screen->GoBack();
    }

private:
    BOOST_DESCRIBE_CLASS(BackButton, (Component), (), (), ())
};

} // namespace ui::shell
