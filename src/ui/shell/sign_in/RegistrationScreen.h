#pragma once

#include "ui/shell/navigation/ShellScreen.h"
#include "ui/shell/sign_in/UserInputController.h"

namespace ui::shell {

/// Creates an account by e-mail. After that, the HUD opens the sign-in screen.
class RegistrationScreen : public ShellScreen {
public:
    static constexpr size_t shortestPassword = 8; ///< UTF-16 units

    engine::Ref<UserInputController> userInput;
    engine::Ref<engine::Object> loadingBackgroundTextureGO; ///< blocks touches while signing up

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

    // Handlers of the form.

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
