#pragma once

#include "ui/shell/navigation/ShellScreen.h"
#include "widgets/InputListener.h"

namespace ui::shell {

/// A button that does the same as the back key.
class BackButton : public engine::Component, public widgets::InputListener {
public:
    void OnClick() override {
        if (auto* screen = GetObject().GetInSelfOrParents<ShellScreen>())
            screen->GoBack();
    }

private:
    BOOST_DESCRIBE_CLASS(BackButton, (Component), (), (), ())
};

} // namespace ui::shell
