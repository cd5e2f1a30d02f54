#pragma once

#include "records/User.h"
#include "ui/shell/navigation/ShellScreen.h"
#include "ui/shell/sign_in/UserInputController.h"

namespace ui::shell {

/// Base class of the sign-in screens. When the user's data has been loaded, BiofeedbackHUD opens the next screen.
class LoginUIScreenBase : public ShellScreen {
public:
    engine::Ref<UserInputController> userInput;
    engine::Ref<engine::Object> loadingBackgroundGO; ///< blocks touches during sign-in

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

    // Called by the form's buttons.

    void OnEmailSignInPressed();
    void OnRestorePasswordPressed();
    virtual void OnRegistrationPressed() = 0;

protected:
    virtual void SetupUI();
    /// Signs the user in, and handles the result. Only AuthType::EMAIL needs an e-mail address and a password.
    void SignIn(records::AuthType type, const std::optional<std::string>& email = {},
                const std::optional<std::string>& password = {});

private:
    void RemoveAuthListeners();
    void OnSignIn();
    void OnSignInFail();

    BOOST_DESCRIBE_CLASS(LoginUIScreenBase, (ShellScreen),
                         (userInput, loadingBackgroundGO, OnEmailSignInPressed, OnRestorePasswordPressed,
                          OnRegistrationPressed),
                         (), ())
};

} // namespace ui::shell
