#pragma once

#include "ui/shell/navigation/ShellScreen.h"

namespace ui::training {

/// A screen that calls Fill() whenever it opens, and when the language changes. If the user goes back to the screen, it
/// keeps its scroll position and expanded texts.
class TrainingScreen : public shell::ShellScreen {
public:
    /// If true, the screen slides in only after outdated templates have been released, so that the animation is smooth.
    bool waitsForTemplateRelease = false;

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

protected:
    virtual void Fill() = 0; ///< updates the contents of the screen; must work even if no method or game is selected
    virtual void OnSlideIn() {} ///< called at the start of the animation
    /// Returns true if the user is going back to this screen, which then slides in from the left or appears without an
    /// animation.
    static bool IsGoingBack(framework::ScreenShowAnimationDir side);

    /// Shows an error message after reading data has failed.
    static void ShowReadError(const std::string& textKey);

private:
    void ResetScrollAndTexts();
    void SlideIn(framework::ScreenShowAnimationDir moveFromScreenSide);

    int showHideCount = 0; ///< changes when the screen is shown or hidden, which makes earlier callbacks outdated
    bool isWaitingForTemplateRelease = false;

    BOOST_DESCRIBE_CLASS(TrainingScreen, (ShellScreen), (waitsForTemplateRelease), (), ())
};

} // namespace ui::training
