#pragma once

#include "framework/screens/UIScreen.h"
#include "ui/shell/navigation/EUIScreens.h"

namespace ui::shell {

/// A screen of the main scene. The phone's back key is its own from the moment it is shown until it is hidden.
class ShellScreen : public framework::UIScreen {
public:
    EUIScreens screenType = EUIScreens::InitScreen; ///< by which the display finds it

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;
    void InitFonts(framework::IChangeableFont&) override {} ///< the scene says them

    /// Buttons and keys do nothing while it is still on its way: a finger is quicker than a slide.
    bool TakesActions() const { return State == framework::ScreenState::Showing; }
    void GoBack(); ///< the back key, and the header's arrow

protected:
    virtual void OnBackPressed() {}

private:
    void MoveInFront(bool ofOthers);

    BOOST_DESCRIBE_CLASS(ShellScreen, (UIScreen), (screenType, GoBack), (), ())
};

} // namespace ui::shell
