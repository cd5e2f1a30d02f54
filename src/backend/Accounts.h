#pragma once

#include "backend/AccountStore.h"
#include "backend/Desk.h"
#include "backend/IdentityProvider.h"
#include "backend/Outbox.h"
#include "backend/Session.h"
#include "engine/core/Event.h"

#include <atomic>

namespace backend {

/// The accounts of the embedded backend.
class Accounts : public IAccounts, public engine::Tracked {
public:
    using IdentityProviders = std::map<std::string, IdentityProvider>; ///< by provider id

    Accounts(std::shared_ptr<Desk> desk, std::shared_ptr<Session> session, IdentityProviders identityProviders);

    /// A mail was laid into the outbox, because there is no server to take it.
    engine::Event<const Mail&> onMailKept;
    /// Confirms the address that the link was sent to.
    void ConfirmAddress(const std::string& link, Done done);
    void ResetPassword(const std::string& link, const std::string& newPassword, Done done);

    void Follow(engine::Callback<> listener) override;
    void Unfollow(const engine::Callback<>& listener) override { listeners.Remove(listener); }
    std::optional<Account> CurrentUser() const override { return current; }

    void SignUp(const std::string& email, const std::string& password, Done done) override;
    void SignIn(const Credential& credential, Done done) override;
    void SignOut() override;
    void Reload(Done done) override;
    void UpdateProfile(const std::string& displayName, const std::string& photoUrl, Done done) override;
    void SendVerificationMail(Done done) override;
    void SendPasswordResetMail(const std::string& email, Done done) override;
    bool HasMailServer() const override;

private:
    using Change = std::function<Account(Database&)>;

    /// The result becomes the current user, unless there were sign-outs since `before`.
    void SetUser(Change change, Done done, int before, double delay = 0);
    void TakeUser(std::optional<Account> user);
    void TellListeners();
    void ReadUser(Done done);
    void SignInByPassword(const Credential& credential, Done done);
    void SignInByToken(const Credential& credential, Done done);
    void Send(const Mail& mail, Done done);

    std::shared_ptr<Desk> desk;
    std::shared_ptr<Session> session;
    IdentityProviders identityProviders;
    Outbox outbox;

    std::optional<Account> current;
    /// What was begun before the last one doesn't sign anybody in any more. The backend's thread reads it too.
    std::shared_ptr<std::atomic<int>> signOuts = std::make_shared<std::atomic<int>>(0);
    engine::Event<> listeners;
    bool isTelling = false; ///< they will hear soon
};

} // namespace backend
