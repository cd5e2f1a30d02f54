#pragma once

#include "backend/accounts/Accounts.h"
#include "engine/scene/World.h"
#include "widgets/Button.h"
#include "widgets/Label.h"

namespace app {

/// Replaces the user's e-mail program if no mail server is set up: shows an e-mail, and opens its link when the user
/// taps the button.
///
/// Doesn't show password reset e-mails, because anybody in front of the screen could use them to take over the account.
class Mailbox : public engine::Component {
public:
    /// From now on, shows the e-mails that `accounts` can't send because no mail server is set up.
    static void SubscribeToUnsentMails(const std::shared_ptr<backend::Accounts>& accounts);

    engine::Ref<widgets::Label> text;
    engine::Ref<widgets::Label> action;

    void OnStarted() override;
    /// Called when the user taps the button. Confirms the e-mail address. If the link has already been used or no
    /// longer works, closes the mailbox.
    void OnAction();
    void Close() { GetObject().Destroy(); }

private:
    static void Show(const std::shared_ptr<backend::Accounts>& accounts, const backend::Mail& mail);
    void ShowOutcome(const backend::Error& error);

    std::shared_ptr<backend::Accounts> accounts;
    std::string link; ///< link from the e-mail; empty once it was used or has failed
    bool isRequestPending = false;

    BOOST_DESCRIBE_CLASS(Mailbox, (Component), (text, action, OnAction, Close), (), ())
};

} // namespace app
