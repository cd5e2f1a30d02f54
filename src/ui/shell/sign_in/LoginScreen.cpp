#include "ui/shell/sign_in/LoginScreen.h"

#include "cloud/auth/AuthManager.h"
#include "framework/screens/GameLoadUtil.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"

namespace ui::shell {

static constexpr double providerDelay = 0.25; ///< seconds; the browser covers the screen

void LoginScreen::SetupUI() {
    LoginUIScreenBase::SetupUI();
    signInButtons->InitSignInButtons();
}

void LoginScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    pendingSignIn.Stop();
    LoginUIScreenBase::Hide(moveToScreenSide);
}

/// Of several taps the last one counts.
void LoginScreen::SignInSoon(records::AuthType type) {
    pendingSignIn.Stop();
    pendingSignIn = StartRoutine(SignInAfterDelay(type));
}

engine::Routine LoginScreen::SignInAfterDelay(records::AuthType type) {
    co_await engine::Seconds(providerDelay);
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
    way.Raise();
}

void LoginScreen::OnBackPressed() {
    PopupDialog::Instance()->ShowQuitDialog(framework::GameLoadUtil::CloseApp);
}

} // namespace ui::shell
