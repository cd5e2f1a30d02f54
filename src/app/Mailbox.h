#pragma once

#include "backend/Accounts.h"
#include "engine/scene/World.h"
#include "widgets/Button.h"
#include "widgets/InputField.h"
#include "widgets/Label.h"

namespace app {

/// Replaces the user's mail program if no mail server is set up: shows a mail, and opens its link when the user taps
/// the button.
///
/// Mails for resetting a password are only shown if damage to the database file has erased the account. In other cases,
/// anybody in front of the screen could use them to take over the account.
class Mailbox : public engine::Component {
public:
    /// Opens a mailbox for each mail that `accounts` can't send because no mail server is set up. Ignores mails for
    /// resetting a password, unless damage to the database file has erased the account.
    static void Watch(const std::shared_ptr<backend::Accounts>& accounts);

    engine::Ref<engine::Object> message; ///< the mail's text; hidden while `passwordForm` is shown
    engine::Ref<engine::Object> passwordForm;
    engine::Ref<widgets::Label> text;
    engine::Ref<widgets::Label> passwordText;
    engine::Ref<widgets::InputField> password;
    engine::Ref<widgets::Label> action;

    void OnStarted() override;
    void OnAction(); ///< opens the mail's link; if the link has been used, closes the mailbox
    void Close() { GetObject().Destroy(); }

private:
    static void Show(const std::shared_ptr<backend::Accounts>& accounts, const backend::Mail& mail);
    void AskForPassword(bool on);
    void ShowOutcome(const backend::Error& error);

    std::shared_ptr<backend::Accounts> accounts;
    std::string link; ///< the mail's link; empty after it has been used
    bool isOpening = false;

    BOOST_DESCRIBE_CLASS(Mailbox, (Component),
                         (message, passwordForm, text, passwordText, password, action, OnAction, Close), (), ())
};

} // namespace app
