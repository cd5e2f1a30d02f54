#pragma once

#include "ui/shell/navigation/ShellScreen.h"
#include "ui/shell/sign_in/UserInputController.h"

namespace ui::shell {

/// Lets the user create an account with an e-mail address and a password. When the account has been created,
/// BiofeedbackHUD opens the sign-in screen.
class RegistrationScreen : public ShellScreen {
public:
    static constexpr size_t minPasswordLength = 8; ///< in UTF-16 code units

    engine::Ref<UserInputController> userInput;
    engine::Ref<engine::Object> loadingBackgroundTextureGO; ///< blocks touches during sign-up

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

    // Called by the form's buttons.

    void OnRegistrationPressed();
    void OnLoginPressed() { GoBack(); }

protected:
    void OnBackPressed() override;

private:
    void SetupUI();
    void OnSignUpStart();
    void OnSignUpFail();

    BOOST_DESCRIBE_CLASS(RegistrationScreen, (ShellScreen),
                         (userInput, loadingBackgroundTextureGO, OnRegistrationPressed, OnLoginPressed), (), ())
};

} // namespace ui::shell
