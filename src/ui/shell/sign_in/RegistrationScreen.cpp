#include "ui/shell/sign_in/RegistrationScreen.h"

#include "cloud/auth/AuthManager.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

using cloud::AuthManager;

void RegistrationScreen::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    SetupUI();
    ShellScreen::Show(moveFromScreenSide);
}

void RegistrationScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    if (auto* accounts = AuthManager::Instance())
        accounts->OnAuthFail.Remove({this, &RegistrationScreen::OnSignUpFail});
    loadingBackgroundTextureGO->SetActive(false);
    ShellScreen::Hide(moveToScreenSide);
}

void RegistrationScreen::SetupUI() {
    userInput->SetNameFieldEnabled(true);
    userInput->SetupUI("btn_sign_up_email", "btn_sign_in_instead");
    userInput->ClearEmail(); // the remembered address may belong to an existing account
    loadingBackgroundTextureGO->SetActive(false);
}

void RegistrationScreen::OnRegistrationPressed() {
    ToastDialog::Instance()->HideMsgAndProgress(); // the message refers to the previous attempt
    const std::string name = userInput->NameValue(), email = userInput->EmailValue(),
                      password = userInput->PasswordValue();
    const char* missing = engine::Trim(name).empty()                          ? "txt_error_empty"
                          : email.empty()                                     ? "txt_error_email"
                          : engine::Utf16Length(password) < minPasswordLength ? "txt_error_password_short"
                                                                              : nullptr;
    if (missing)
        return ToastDialog::Instance()->Show(framework::ToastMsgType::Error, GetString(missing));
    OnSignUpStart();
    AuthManager::Instance()->OnAuthFail.AddUnique({this, &RegistrationScreen::OnSignUpFail});
    AuthManager::Instance()->SignUp(records::AuthType::EMAIL, name, email, password);
}

void RegistrationScreen::OnSignUpStart() {
    userInput->ShowWaiting();
    loadingBackgroundTextureGO->SetActive(true);
}

/// Enables the form again, and keeps the user's input. The error message has already been shown.
void RegistrationScreen::OnSignUpFail() {
    AuthManager::Instance()->OnAuthFail.Remove({this, &RegistrationScreen::OnSignUpFail});
    userInput->UpdateAcceptButton(true, "btn_sign_up_email");
    loadingBackgroundTextureGO->SetActive(false);
}

/// Goes back to the sign-in screen. Does nothing while the account is being created, because the result could interfere
/// with a sign-in started in the meantime.
void RegistrationScreen::OnBackPressed() {
    if (loadingBackgroundTextureGO->IsActive())
        return;
    ToastDialog::Instance()->HideMsgAndProgress(); // the message refers to this form, which is closing
    BiofeedbackUISignals::Instance().RS_LoginButtonPressed.Raise();
}

} // namespace ui::shell
