#pragma once

#include "backend/Accounts.h"
#include "engine/scene/World.h"
#include "widgets/Button.h"
#include "widgets/Label.h"

namespace app {

/// Stands in for the person's mail program: shows the mail that asks to confirm an address, and opens its link at a
/// tap. Mails for a new password never appear here, because anybody at the screen could take over the account.
class Mailbox : public engine::Component {
public:
    /// From now on, comes up for each such mail that has no other way to the person.
    static void Watch(const std::shared_ptr<backend::Accounts>& accounts);

    engine::Ref<widgets::Label> text;
    engine::Ref<widgets::Label> action;

    void OnAction(); ///< opens the link; after that, closes the mailbox
    void Close() { GetObject().Destroy(); }

private:
    static void Show(const std::shared_ptr<backend::Accounts>& accounts, const backend::Mail& mail);

    std::shared_ptr<backend::Accounts> accounts;
    std::string link; ///< empty once it was opened

    BOOST_DESCRIBE_CLASS(Mailbox, (Component), (text, action, OnAction, Close), (), ())
};

} // namespace app
