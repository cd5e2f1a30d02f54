#include "ui/shell/sign_in/LoginScreen.h"

#include "cloud/auth/AuthManager.h"
#include "framework/screens/GameLoadUtil.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"

namespace ui::shell {

static constexpr double providerDelay = 0.25; ///< seconds before the browser opens and covers the application

void LoginScreen::SetupUI() {
    LoginUIScreenBase::SetupUI();
    signInButtons->InitSignInButtons();
}

void LoginScreen::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    framework::ApplicationSignals::Instance().AppPause.AddOnce({this, &LoginScreen::OnAppPause});
    LoginUIScreenBase::Show(moveFromScreenSide);
}

void LoginScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    framework::ApplicationSignals::Instance().AppPause.Remove({this, &LoginScreen::OnAppPause});
    pendingSignIn.Stop();
    LoginUIScreenBase::Hide(moveToScreenSide);
}

/// Updates the buttons to sign in, because the language may have changed during the pause.
/// RegionRestrictionsController, which determines the available methods, receives the signal first.
void LoginScreen::OnAppPause(framework::AppStatus status) {
    if (status == framework::AppStatus::RUNNING)
        signInButtons->InitSignInButtons();
}

/// Signs in after a short delay. Another tap restarts the delay.
void LoginScreen::SignInSoon(records::AuthType type) {
    pendingSignIn.Stop();
    pendingSignIn = StartRoutine(SignInAfterDelay(type));
}

/// Signs in after `providerDelay`, unless the user has started to sign in by e-mail in the meantime.
engine::Routine LoginScreen::SignInAfterDelay(records::AuthType type) {
    co_await engine::Seconds(providerDelay);
    if (!loadingBackgroundGO->IsActive())
        SignIn(type);
}

void LoginScreen::OnRegistrationPressed() {
    GoTo(BiofeedbackUISignals::Instance().LS_RegistrationButtonPressed);
}

void LoginScreen::OnEmailScreenSignInPressed() {
    GoTo(BiofeedbackUISignals::Instance().LS_LoginToEmailLoginPressed);
}

void LoginScreen::GoTo(engine::Event<>& way) {
    if (!TakesActions())
        return;
    cloud::AuthManager::Instance()->CancelSignIn();
    ToastDialog::Instance()->HideMsgAndProgress(); // the message refers to this form, which is closing
    way.Raise();
}

void LoginScreen::OnBackPressed() {
    PopupDialog::Instance()->ShowQuitDialog(framework::GameLoadUtil::CloseApp);
}

} // namespace ui::shell
