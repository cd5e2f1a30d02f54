#pragma once

#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/sign_in/LoginUIScreenBase.h"

namespace ui::shell {

/// The screen on which users sign in with their e-mail address and password.
class EmailLoginScreen : public LoginUIScreenBase {
public:
    void OnRegistrationPressed() override { BiofeedbackUISignals::Instance().ELS_RegistrationButtonPressed.Raise(); }

protected:
    void OnBackPressed() override { BiofeedbackUISignals::Instance().ELS_EmailLoginToLoginPressed.Raise(); }

private:
    BOOST_DESCRIBE_CLASS(EmailLoginScreen, (LoginUIScreenBase), (), (), ())
};

} // namespace ui::shell
