#pragma once

#include "ui/shell/navigation/ShellScreen.h"

namespace ui::training {

/// A screen that is filled anew whenever it comes, and when the language changes meanwhile. Who comes back to it finds
/// its page as they left it.
class TrainingScreen : public shell::ShellScreen {
public:
    bool comesWhenReleased = false; ///< waits until what a game has left behind is gone, for a smooth slide

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

protected:
    virtual void Fill() = 0; ///< writes what the scene file doesn't know; nothing need be selected
    virtual void OnComes() {} ///< it begins to slide in
    /// It slides back in, or lay beneath the screen that leaves.
    static bool ComesBack(framework::ScreenShowAnimationDir side);

    /// What the user asked for isn't there.
    static void ShowReadError(const std::string& textKey);

private:
    void GoToBeginning();
    void Come(framework::ScreenShowAnimationDir moveFromScreenSide);

    int shows = 0; ///< so far: a late one counts only while it is the last
    bool isAwaited = false; ///< it will come when all is released

    BOOST_DESCRIBE_CLASS(TrainingScreen, (ShellScreen), (comesWhenReleased), (), ())
};

} // namespace ui::training
