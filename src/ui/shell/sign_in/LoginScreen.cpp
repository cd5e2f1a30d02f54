#include "ui/shell/sign_in/LoginScreen.h"

#include "cloud/auth/AuthManager.h"
#include "framework/screens/GameLoadUtil.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"

namespace ui::shell {

static constexpr double providerDelay = 0.25; ///< seconds; the browser covers the screen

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

/// In another language other ways may be offered. RegionRestrictionsController, which decides that, is told first.
void LoginScreen::OnAppPause(framework::AppStatus status) {
    if (status == framework::AppStatus::RUNNING)
        signInButtons->InitSignInButtons();
}

/// Of several taps the last one counts.
void LoginScreen::SignInSoon(records::AuthType type) {
    pendingSignIn.Stop();
    pendingSignIn = StartRoutine(SignInAfterDelay(type));
}

/// Unless the service is already asked about somebody who has signed in by e-mail meanwhile.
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
    cloud::AuthManager::Instance()->CallOffSignIn();
    ToastDialog::Instance()->HideMsgAndProgress(); // it spoke of this form
    way.Raise();
}

void LoginScreen::OnBackPressed() {
    PopupDialog::Instance()->ShowQuitDialog(framework::GameLoadUtil::CloseApp);
}

} // namespace ui::shell
