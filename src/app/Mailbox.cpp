#include "app/Mailbox.h"

#include "framework/ApplicationSignals.h"

namespace app {

void Mailbox::Watch(const std::shared_ptr<backend::Accounts>& accounts) {
    const std::weak_ptr<backend::Accounts> watched = accounts;
    accounts->onMailKept.Add(engine::Callback<const backend::Mail&>([watched](const backend::Mail& mail) {
        if (mail.purpose == backend::LinkPurpose::ConfirmAddress)
            Show(watched.lock(), mail);
    }));
}

void Mailbox::Show(const std::shared_ptr<backend::Accounts>& accounts, const backend::Mail& mail) {
    auto& world = engine::World::Get();
    if (auto* older = world.Find<Mailbox>())
        older->Close();
    auto* mailbox = world.Instantiate(world.Template("Mailbox")).Get<Mailbox>();
    mailbox->accounts = accounts;
    mailbox->link = mail.link;
}

void Mailbox::OnAction() {
    if (link.empty())
        return Close();
    const auto opened = [this](const backend::Error& error) {
        text->SetTextKey(error ? "msg_mail_link_expired" : "msg_mail_confirmed");
        action->SetTextKey("btn_ok");
        framework::ApplicationSignals::Instance().ToastHideMsgAndProgress.Raise(); // it says that there is a mail
    };
    accounts->ConfirmAddress(std::exchange(link, {}), {this, opened});
}

} // namespace app
