#pragma once

#include "backend/accounts/AccountStore.h"
#include "backend/accounts/SignInSession.h"
#include "backend/database/DatabaseThread.h"
#include "backend/identity_providers/IdentityProvider.h"
#include "backend/mail/Outbox.h"
#include "engine/core/Event.h"

#include <atomic>

namespace backend {

/// Manages the user accounts of the embedded backend, and stores them in its database. Sends confirmation and password
/// reset e-mails.
class Accounts : public IAccounts, public engine::LifetimeTracked {
public:
    using IdentityProviders = std::map<std::string, IdentityProvider>; ///< keys are provider ids

    Accounts(std::shared_ptr<DatabaseThread> databaseThread, std::shared_ptr<SignInSession> session,
             IdentityProviders identityProviders);

    /// Raised when an e-mail has been stored in the outbox folder because no mail server is configured.
    engine::Event<const Mail&> onMailStored;
    /// Confirms the e-mail address to which `link` was sent.
    void ConfirmAddress(const std::string& link, Done done);

    void AddListener(engine::Callback<> listener) override;
    void RemoveListener(const engine::Callback<>& listener) override { listeners.Remove(listener); }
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
    using SignInWork = std::function<Account(Database&)>;

    /// Runs `work` after `delay` seconds. The account that `work` returns becomes the current user. Fails with
    /// Cancelled if the user has signed out since the sign-in or sign-up started.
    void RunSignIn(SignInWork work, Done done, int signOutCountAtStart, double delay = 0);
    void SetCurrentUser(std::optional<Account> user);
    void QueueNotification();
    void UpdateUserFromSession(Done done);
    void SignInByPassword(const Credential& credential, Done done);
    void SignInByToken(const Credential& credential, Done done);
    void Send(const Mail& mail, Done done);

    std::shared_ptr<DatabaseThread> databaseThread;
    std::shared_ptr<SignInSession> session;
    IdentityProviders identityProviders;
    Outbox outbox;

    std::optional<Account> current;
    /// If this changes during a sign-in, the sign-in is cancelled. The database thread reads it too.
    std::shared_ptr<std::atomic<int>> signOutCount = std::make_shared<std::atomic<int>>(0);
    engine::Event<> listeners;
    bool isNotificationQueued = false;
};

} // namespace backend
