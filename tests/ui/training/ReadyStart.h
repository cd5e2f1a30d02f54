#pragma once

#include "ui/shell/navigation/ShellScreen.h"

namespace ui::training {

/// Signs a user in, loads the content, connects the first headband in range, and opens the menu of training
/// methods.
class ReadyStart : public shell::ShellScreen {
public:
    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;

private:
    engine::Routine SignIn();
    engine::Routine Begin();

    BOOST_DESCRIBE_CLASS(ReadyStart, (ShellScreen), (), (), ())
};

} // namespace ui::training
