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
    userInput->ClearEmail(); // it may be somebody else's, who has an account
    loadingBackgroundTextureGO->SetActive(false);
}

void RegistrationScreen::OnRegistrationPressed() {
    const std::string name = userInput->NameValue(), email = userInput->EmailValue(),
                      password = userInput->PasswordValue();
    const char* missing = engine::Trim(name).empty()                         ? "txt_error_empty"
                          : email.empty()                                    ? "txt_error_email"
                          : engine::Utf16Length(password) < shortestPassword ? "txt_error_password_short"
                                                                             : nullptr;
    if (missing)
        return ToastDialog::Instance()->Show(framework::ToastMsgType::Error, GetString(missing));
    OnSignUpStart();
    AuthManager::Instance()->OnAuthFail.AddOnce({this, &RegistrationScreen::OnSignUpFail});
    AuthManager::Instance()->SignUp(records::AuthType::EMAIL, name, email, password);
}

void RegistrationScreen::OnSignUpStart() {
    ToastDialog::Instance()->HideMsgAndProgress(); // it spoke of the attempt before
    userInput->ShowWaiting();
    loadingBackgroundTextureGO->SetActive(true);
}

/// The account service has told why. What was typed stays.
void RegistrationScreen::OnSignUpFail() {
    AuthManager::Instance()->OnAuthFail.Remove({this, &RegistrationScreen::OnSignUpFail});
    userInput->UpdateAcceptButton(true, "btn_sign_up_email");
    loadingBackgroundTextureGO->SetActive(false);
}

/// Not before the service has answered: its answer would disturb a sign-in that began meanwhile.
void RegistrationScreen::OnBackPressed() {
    if (loadingBackgroundTextureGO->IsActive())
        return;
    ToastDialog::Instance()->HideMsgAndProgress(); // it spoke of this form
    BiofeedbackUISignals::Instance().RS_LoginButtonPressed.Raise();
}

} // namespace ui::shell
