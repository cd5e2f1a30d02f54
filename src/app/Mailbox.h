#pragma once

#include "backend/Accounts.h"
#include "engine/scene/World.h"
#include "widgets/Button.h"
#include "widgets/InputField.h"
#include "widgets/Label.h"

namespace app {

/// Replaces the user's mail program as long as no mail server is set up: shows mails that ask to confirm an address,
/// and opens their link when tapped. Mails for resetting a password don't appear here, because anybody at the screen
/// could take over the account. The exception is an account that was lost with a damaged file: anybody could register
/// its address anyway, and its owner needs the mail.
class Mailbox : public engine::Component {
public:
    /// Shows mails that confirm an address or recover a lost account, if there is no mail server to send them.
    static void Watch(const std::shared_ptr<backend::Accounts>& accounts);

    engine::Ref<engine::Object> message; ///< the mail's text; hidden while `passwordForm` is shown
    engine::Ref<engine::Object> passwordForm;
    engine::Ref<widgets::Label> text;
    engine::Ref<widgets::Label> passwordText;
    engine::Ref<widgets::InputField> password;
    engine::Ref<widgets::Label> action;

    void OnStarted() override;
    void OnAction(); ///< opens the link or, once it has been used, closes the mailbox
    void Close() { GetObject().Destroy(); }

private:
    static void Show(const std::shared_ptr<backend::Accounts>& accounts, const backend::Mail& mail);
    void AskForPassword(bool on);
    void ShowOutcome(const backend::Error& error);

    std::shared_ptr<backend::Accounts> accounts;
    std::string link; ///< empty after it has been opened
    bool isOpening = false;

    BOOST_DESCRIBE_CLASS(Mailbox, (Component),
                         (message, passwordForm, text, passwordText, password, action, OnAction, Close), (), ())
};

} // namespace app
