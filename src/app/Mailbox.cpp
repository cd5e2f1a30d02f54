#include "app/Mailbox.h"

#include "framework/ApplicationSignals.h"
#include "widgets/InputRouter.h"

namespace app {

void Mailbox::SubscribeToUnsentMails(const std::shared_ptr<backend::Accounts>& accounts) {
    const std::weak_ptr<backend::Accounts> watched = accounts;
    accounts->onMailStored.Add(engine::Callback<const backend::Mail&>([watched](const backend::Mail& mail) {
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

void Mailbox::OnStarted() {
    widgets::InputRouter::Get().PushBackHandler({this, &Mailbox::Close});
}

void Mailbox::OnAction() {
    if (link.empty())
        return Close();
    if (!std::exchange(isRequestPending, true))
        accounts->ConfirmAddress(link, {this, &Mailbox::ShowOutcome});
}

void Mailbox::ShowOutcome(const backend::Error& error) {
    isRequestPending = false;
    if (error.code == backend::ErrorCode::StorageFailed) // the link still works: the user can try again
        return text->SetTextKey("backend_error_" + std::to_string(int(error.code)));
    link.clear();
    action->SetTextKey("btn_ok");
    text->SetTextKey(error ? "msg_mail_link_expired" : "msg_mail_confirmed");
    framework::ApplicationSignals::Instance().ToastHideMsgAndProgress.Raise(); // hide the toast about the e-mail
}

} // namespace app
