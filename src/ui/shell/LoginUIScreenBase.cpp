#include "ui/shell/LoginUIScreenBase.h"

#include "cloud/auth/AuthManager.h"
#include "framework/IUserDialogs.h"
#include "ui/shell/WaitText.h"

namespace ui::shell {

using cloud::AuthManager;
using framework::IUserDialogs;
using framework::ToastMsgType;

static constexpr float toastTime = 3; ///< seconds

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
    userInput->SetupUI(GetString("btn_sign_in_email"), GetString("btn_sent_reset_password_email"),
                       GetString("btn_sign_up"));
    loadingBackgroundGO->SetActive(false);
}

void LoginUIScreenBase::OnEmailSignInPressed() {
    const std::string email = userInput->EmailValue(), password = userInput->PasswordValue();
    if (email.empty())
        IUserDialogs::Get().ShowToast(ToastMsgType::Error, GetString("txt_error_email"), toastTime);
    else if (password.empty())
        IUserDialogs::Get().ShowToast(ToastMsgType::Error, GetString("txt_error_empty"), toastTime);
    else
        SignIn(records::AuthType::EMAIL, email, password);
}

void LoginUIScreenBase::SignIn(records::AuthType type, const std::optional<std::string>& email,
                               const std::optional<std::string>& password) {
    auto& accounts = *AuthManager::Instance();
    accounts.OnAuthStart.AddOnce({this, &LoginUIScreenBase::OnSignIn});
    accounts.OnAuthFail.AddOnce({this, &LoginUIScreenBase::OnSignInFail});
    accounts.OnAuthComplete.AddOnce({this, &LoginUIScreenBase::RemoveAuthListeners});
    accounts.SignIn(type, email, password);
}

void LoginUIScreenBase::RemoveAuthListeners() {
    auto* accounts = AuthManager::Instance();
    if (!accounts)
        return;
    accounts->OnAuthStart.Remove({this, &LoginUIScreenBase::OnSignIn});
    accounts->OnAuthFail.Remove({this, &LoginUIScreenBase::OnSignInFail});
    accounts->OnAuthComplete.Remove({this, &LoginUIScreenBase::RemoveAuthListeners});
}

void LoginUIScreenBase::OnSignIn() {
    userInput->UpdateAcceptButton(false, WaitText());
    loadingBackgroundGO->SetActive(true);
}

/// The account service has told why.
void LoginUIScreenBase::OnSignInFail() {
    RemoveAuthListeners();
    SetupUI();
}

void LoginUIScreenBase::OnRestorePasswordPressed() {
    const std::string email = userInput->EmailValue();
    if (email.empty())
        return IUserDialogs::Get().ShowToast(ToastMsgType::Error, GetString("txt_error_email"), toastTime);
    const engine::Callback<> onSent([] {
        IUserDialogs::Get().ShowToast(ToastMsgType::Info, GetString("auth_sent_reset_password_email"), toastTime);
    });
    const engine::Callback<> onFail(
        [] { IUserDialogs::Get().ShowToast(ToastMsgType::Error, GetString("backend_error_BaseError"), toastTime); });
    AuthManager::Instance()->StartRestorePassword(email, onSent, onFail);
}

} // namespace ui::shell
