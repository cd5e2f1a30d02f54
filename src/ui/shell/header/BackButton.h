#pragma once

#include "ui/shell/navigation/ShellScreen.h"
#include "widgets/InputListener.h"

namespace ui::shell {

/// Works like the back key of its screen when tapped.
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
