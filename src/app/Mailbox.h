#pragma once

#include "backend/accounts/Accounts.h"
#include "engine/scene/World.h"
#include "widgets/Button.h"
#include "widgets/InputField.h"
#include "widgets/Label.h"

namespace app {

/// Replaces the user's e-mail program if no mail server is set up: shows an e-mail, and opens its link when the user
/// taps the button.
///
/// Doesn't show password reset e-mails, because anybody in front of the screen could use them to take over the account.
/// There is one exception: if the database file was damaged and the account's password is lost, the user needs the
/// e-mail to set a new one.
class Mailbox : public engine::Component {
public:
    /// From now on, shows the e-mails that `accounts` can't send because no mail server is set up. Password reset
    /// e-mails are only shown if the old password was lost because the database file was damaged.
    static void SubscribeToUnsentMails(const std::shared_ptr<backend::Accounts>& accounts);

    engine::Ref<engine::Object> message; ///< icon, title and text; hidden while `passwordForm` is shown
    engine::Ref<engine::Object> passwordForm;
    engine::Ref<widgets::Label> text;
    engine::Ref<widgets::Label> passwordFormText;
    engine::Ref<widgets::InputField> password;
    engine::Ref<widgets::Label> action;

    void OnStarted() override;
    /// Called when the user taps the button. Confirms the e-mail address or saves the new password. If the link has
    /// already been used or no longer works, closes the mailbox.
    void OnAction();
    void Close() { GetObject().Destroy(); }

private:
    static void Show(const std::shared_ptr<backend::Accounts>& accounts, const backend::Mail& mail);
    void SetPasswordFormVisible(bool on);
    void ShowOutcome(const backend::Error& error);

    std::shared_ptr<backend::Accounts> accounts;
    std::string link; ///< link from the e-mail; empty once it was used or has failed
    bool isRequestPending = false;

    BOOST_DESCRIBE_CLASS(Mailbox, (Component),
                         (message, passwordForm, text, passwordFormText, password, action, OnAction, Close), (), ())
};

} // namespace app
