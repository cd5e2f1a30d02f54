#pragma once

#include "framework/screens/UIScreen.h"
#include "ui/shell/navigation/EUIScreens.h"

namespace ui::shell {

/// A screen of the main scene. It handles the phone's back key from Show() to Hide().
class ShellScreen : public framework::UIScreen {
public:
    EUIScreens screenType = EUIScreens::InitScreen; ///< by which the HUD finds it

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;
    void InitFonts(framework::IChangeableFont&) override {} ///< the scene sets them

    /// Returns whether buttons and keys have an effect. They don't while the screen slides, because a tap may have been
    /// meant for the previous screen.
    bool TakesActions() const { return State == framework::ScreenState::Showing; }
    void GoBack(); ///< handles the back key and the header's arrow

protected:
    virtual void OnBackPressed() {}

private:
    void MoveInFront(bool ofOthers);

    BOOST_DESCRIBE_CLASS(ShellScreen, (UIScreen), (screenType, GoBack), (), ())
};

} // namespace ui::shell
