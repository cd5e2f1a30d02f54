#include "ui/shell/sign_in/LoginScreen.h"

#include "cloud/auth/AuthManager.h"
#include "framework/screens/GameLoadUtil.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"

namespace ui::shell {

static constexpr double signInDelay = 0.25; ///< seconds between a tap on a sign-in button and the sign-in

void LoginScreen::SetupUI() {
    LoginUIScreenBase::SetupUI();
    signInButtons->InitSignInButtons();
}

void LoginScreen::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    framework::ApplicationSignals::Instance().AppPause.AddUnique({this, &LoginScreen::OnAppPause});
    LoginUIScreenBase::Show(moveFromScreenSide);
}

void LoginScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    framework::ApplicationSignals::Instance().AppPause.Remove({this, &LoginScreen::OnAppPause});
    pendingSignIn.Stop();
    LoginUIScreenBase::Hide(moveToScreenSide);
}

/// Updates the sign-in buttons when the application resumes. The user may have changed the language in the meantime,
/// and some identity providers aren't offered in every language.
void LoginScreen::OnAppPause(framework::AppStatus status) {
    if (status == framework::AppStatus::RUNNING)
        signInButtons->InitSignInButtons();
}

/// Starts the delay before a sign-in. Cancels an earlier sign-in that is still in its delay.
void LoginScreen::StartDelayedSignIn(records::AuthType type) {
    pendingSignIn.Stop();
    pendingSignIn = StartRoutine(SignInAfterDelay(type));
}

/// Signs the user in after `signInDelay`, unless a sign-in by e-mail has started in the meantime.
engine::Routine LoginScreen::SignInAfterDelay(records::AuthType type) {
    co_await engine::Seconds(signInDelay);
    if (!loadingBackgroundGO->IsActive())
        SignIn(type);
}

void LoginScreen::OnRegistrationPressed() {
    LeaveForm(BiofeedbackUISignals::Instance().LS_RegistrationButtonPressed);
}

void LoginScreen::OnEmailScreenSignInPressed() {
    LeaveForm(BiofeedbackUISignals::Instance().LS_LoginToEmailLoginPressed);
}

void LoginScreen::LeaveForm(engine::Event<>& signal) {
    cloud::AuthManager::Instance()->CancelSignIn();
    ToastDialog::Instance()->HideMsgAndProgress(); // the message refers to this form, which is closing
    signal.Raise();
}

void LoginScreen::OnBackPressed() {
    PopupDialog::Instance()->ShowQuitDialog(framework::GameLoadUtil::CloseApp);
}

} // namespace ui::shell
