#pragma once

#include "framework/screens/UIScreen.h"
#include "ui/shell/navigation/EUIScreens.h"

namespace ui::shell {

/// A screen of the main scene. Handles the back key (Escape) while the screen is visible.
class ShellScreen : public framework::UIScreen {
public:
    EUIScreens screenType = EUIScreens::InitScreen; ///< BiofeedbackHUD finds the screen by this type

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;
    void InitFonts(framework::IChangeableFont&) override {} ///< does nothing, because the scene sets the fonts

    void GoBack(); ///< called when the back key or the arrow in the header is pressed

protected:
    virtual void OnBackPressed() {}

private:
    void SetInFront(bool inFront);

    BOOST_DESCRIBE_CLASS(ShellScreen, (UIScreen), (screenType, GoBack), (), ())
};

} // namespace ui::shell
