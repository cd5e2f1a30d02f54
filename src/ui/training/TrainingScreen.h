#pragma once

#include "ui/shell/navigation/ShellScreen.h"

namespace ui::training {

/// A screen that is filled whenever it opens, and when the language changes. If the user goes back to it, it keeps its
/// scroll position and expanded texts.
class TrainingScreen : public shell::ShellScreen {
public:
    bool comesWhenReleased = false; ///< waits for the release of unused game assets, so that it slides in smoothly

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

protected:
    virtual void Fill() = 0; ///< sets what the scene file can't contain; a method or game need not be selected
    virtual void OnComes() {} ///< called when the screen starts to slide in
    /// Returns whether the user goes back to this screen: it slides in from the left, or was below the screen that
    /// leaves.
    static bool ComesBack(framework::ScreenShowAnimationDir side);

    /// Reports that requested data couldn't be read.
    static void ShowReadError(const std::string& textKey);

private:
    void GoToBeginning();
    void Come(framework::ScreenShowAnimationDir moveFromScreenSide);

    int shows = 0; ///< number of calls of Show() and Hide(), to recognise outdated callbacks
    bool isAwaited = false; ///< opens once unused assets have been released

    BOOST_DESCRIBE_CLASS(TrainingScreen, (ShellScreen), (comesWhenReleased), (), ())
};

} // namespace ui::training
