#pragma once

#include "backend/Accounts.h"
#include "engine/scene/World.h"
#include "widgets/Button.h"
#include "widgets/InputField.h"
#include "widgets/Label.h"

namespace app {

/// Stands in for the person's mail program: shows the mail that asks to confirm an address, and opens its link at a
/// tap. Mails for a new password don't appear here, because anybody at the screen could take over the account; but
/// where that was lost with a damaged file, anybody could have it by signing up, and its owner waits for the mail.
class Mailbox : public engine::Component {
public:
    /// From now on, comes up for each such mail that has no other way to the person.
    static void Watch(const std::shared_ptr<backend::Accounts>& accounts);

    engine::Ref<engine::Object> message; ///< what the letter holds: words alone, or a field for a new password
    engine::Ref<engine::Object> passwordForm;
    engine::Ref<widgets::Label> text;
    engine::Ref<widgets::Label> passwordText;
    engine::Ref<widgets::InputField> password;
    engine::Ref<widgets::Label> action;

    void OnStarted() override;
    void OnAction(); ///< opens the link; after that, closes the mailbox
    void Close() { GetObject().Destroy(); }

private:
    static void Show(const std::shared_ptr<backend::Accounts>& accounts, const backend::Mail& mail);
    void AskForPassword(bool on);
    void ShowOutcome(const backend::Error& error);

    std::shared_ptr<backend::Accounts> accounts;
    std::string link; ///< empty once it was opened
    bool isOpening = false;

    BOOST_DESCRIBE_CLASS(Mailbox, (Component),
                         (message, passwordForm, text, passwordText, password, action, OnAction, Close), (), ())
};

} // namespace app
