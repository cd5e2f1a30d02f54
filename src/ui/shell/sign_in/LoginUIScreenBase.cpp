#include "ui/shell/sign_in/LoginUIScreenBase.h"

#include "cloud/auth/AuthManager.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

using cloud::AuthManager;
using framework::ToastMsgType;

void LoginUIScreenBase::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    SetupUI();
    ShellScreen::Show(moveFromScreenSide);
}

void LoginUIScreenBase::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    RemoveAuthListeners();
    loadingBackgroundGO->SetActive(false);
    ShellScreen::Hide(moveToScreenSide);
}

void LoginUIScreenBase::SetupUI() {
    userInput->SetNameFieldEnabled(false);
    userInput->SetupUI("btn_sign_in_email", "btn_sent_reset_password_email", "btn_sign_up");
    loadingBackgroundGO->SetActive(false);
}

void LoginUIScreenBase::OnEmailSignInPressed() {
    const std::string email = userInput->EmailValue(), password = userInput->PasswordValue();
    ToastDialog::Instance()->HideMsgAndProgress(); // otherwise, a new error would wait until the old message is hidden
    if (email.empty())
        ToastDialog::Instance()->Show(ToastMsgType::Error, GetString("txt_error_email"));
    else if (password.empty())
        ToastDialog::Instance()->Show(ToastMsgType::Error, GetString("txt_error_empty"));
    else
        SignIn(records::AuthType::EMAIL, email, password);
}

void LoginUIScreenBase::SignIn(records::AuthType type, const std::optional<std::string>& email,
                               const std::optional<std::string>& password) {
    ToastDialog::Instance()->HideMsgAndProgress(); // the message refers to the previous attempt
    auto& accounts = *AuthManager::Instance();
    accounts.OnAuthStart.AddUnique({this, &LoginUIScreenBase::OnSignIn});
    accounts.OnAuthFail.AddUnique({this, &LoginUIScreenBase::OnSignInFail});
    accounts.SignIn(type, email, password);
}

void LoginUIScreenBase::RemoveAuthListeners() {
    auto* accounts = AuthManager::Instance();
    if (!accounts)
        return;
    accounts->OnAuthStart.Remove({this, &LoginUIScreenBase::OnSignIn});
    accounts->OnAuthFail.Remove({this, &LoginUIScreenBase::OnSignInFail});
}

void LoginUIScreenBase::OnSignIn() {
    userInput->ShowWaiting();
    loadingBackgroundGO->SetActive(true);
}

/// Resets the form, but keeps the e-mail address. The Auth classes have already shown the error message.
void LoginUIScreenBase::OnSignInFail() {
    RemoveAuthListeners();
    userInput->KeepEmail();
    SetupUI();
}

void LoginUIScreenBase::OnRestorePasswordPressed() {
    const std::string email = userInput->EmailValue();
    ToastDialog::Instance()->HideMsgAndProgress();
    if (email.empty())
        return ToastDialog::Instance()->Show(ToastMsgType::Error, GetString("txt_error_email"));
    const engine::Callback<> onSent([] {
        if (AuthManager::Instance()->HasMailServer())
            return ToastDialog::Instance()->Show(ToastMsgType::Info, GetString("auth_sent_reset_password_email"));
        // Without a mail server, e-mails are stored on this computer. The toast shows the command that opens the newest
        // one, and stays visible long enough for the user to open a terminal and type this command.
        constexpr float toTypeIt = 30; // seconds
        ToastDialog::Instance()->Show(ToastMsgType::Info, GetString("auth_kept_reset_password_email"), toTypeIt);
    });
    const AuthManager::Failed onFail(
        [](const std::string& reason) { ToastDialog::Instance()->Show(ToastMsgType::Error, reason); });
    AuthManager::Instance()->StartRestorePassword(email, onSent, onFail);
}

} // namespace ui::shell
