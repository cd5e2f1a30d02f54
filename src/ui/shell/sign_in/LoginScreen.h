#pragma once

#include "cloud/login/SignInButtonController.h"
#include "framework/ApplicationSignals.h"
#include "ui/shell/sign_in/LoginUIScreenBase.h"

namespace ui::shell {

/// The first screen for users who aren't signed in. Offers sign-in by e-mail or with an external provider's account.
class LoginScreen : public LoginUIScreenBase {
public:
    engine::Ref<cloud::SignInButtonController> signInButtons;

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;
    void OnRegistrationPressed() override;

    // Called by the buttons for signing in with an external provider or by e-mail.

    void OnGooglePressed() { StartDelayedSignIn(records::AuthType::GOOGLE); }
    void OnFacebookPressed() { StartDelayedSignIn(records::AuthType::FACEBOOK); }
    void OnApplePressed() { StartDelayedSignIn(records::AuthType::APPLE); }
    void OnEmailScreenSignInPressed();

protected:
    void SetupUI() override;
    void OnBackPressed() override;

private:
    void OnAppPause(framework::AppStatus status);
    void LeaveForm(engine::Event<>& signal);
    void StartDelayedSignIn(records::AuthType type);
    engine::Routine SignInAfterDelay(records::AuthType type);

    engine::RoutineHandle pendingSignIn;

    BOOST_DESCRIBE_CLASS(LoginScreen, (LoginUIScreenBase),
                         (signInButtons, OnGooglePressed, OnFacebookPressed, OnApplePressed,
                          OnEmailScreenSignInPressed),
                         (), ())
};

} // namespace ui::shell
