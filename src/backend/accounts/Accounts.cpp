#include "backend/accounts/Accounts.h"

#include "backend/common/RunInBackground.h"
#include "engine/core/Log.h"

namespace backend {

namespace {

Account BeginSession(Database& database, SignInSession& session, const SignInSession::Owner& owner) {
    session.Begin(database, owner);
    return AccountStore(database).Load(owner.account, owner.provider);
}

Account LoadSessionUser(Database& database, SignInSession& session) {
    const auto [account, provider] = session.Get(database);
    return AccountStore(database).Load(account, provider);
}

} // namespace

Accounts::Accounts(std::shared_ptr<DatabaseThread> databaseThread, std::shared_ptr<SignInSession> session,
                   IdentityProviders identityProviders)
    : databaseThread(std::move(databaseThread)), session(std::move(session)),
      identityProviders(std::move(identityProviders)), outbox(this->databaseThread->Folder()) {}

/// Adds a listener, and reads the stored session. Calls the listener afterwards, because a user may still be signed in
/// from an earlier run.
void Accounts::AddListener(engine::Callback<> listener) {
    listeners.Add(listener);
    UpdateUserFromSession(Done([listener](const Error&) { listener(); }));
}

void Accounts::RunSignIn(SignInWork work, Done done, int signOutCountAtStart, double delay) {
    const auto isOutdated = [signOuts = signOutCount, signOutCountAtStart] { return *signOuts != signOutCountAtStart; };
    const Reply<Account> answer(this, [this, isOutdated, done](const Error& error, const Account& user) {
        if (isOutdated())
            return done({ErrorCode::Cancelled, "the user signed out in the meantime"});
        if (!error)
            SetCurrentUser(user);
        done(error);
    });
    const SignInWork guarded = [isOutdated, work = std::move(work)](Database& database) {
        if (isOutdated())
            throw Failure(ErrorCode::Cancelled, "the user signed out in the meantime");
        return work(database);
    };
    databaseThread->Ask<Account>(guarded, answer, delay);
}

/// Changes the current user, and queues a task that notifies the listeners. Operations must call this before they call
/// their `done` callback, so that the listeners run before any task that the callback queues.
void Accounts::SetCurrentUser(std::optional<Account> user) {
    current = std::move(user);
    QueueNotification();
}

/// Queues a task that notifies the listeners, unless such a task is already queued.
void Accounts::QueueNotification() {
    if (std::exchange(isNotificationQueued, true))
        return;
    const engine::Callback<> notify(this, [this] {
        isNotificationQueued = false;
        listeners.Raise();
    });
    engine::Post([notify] { notify(); });
}

/// Creates an account. If the account already exists but isn't confirmed, and the password is correct, signs in to it.
/// The user may not know that it exists, because the response to an earlier sign-up may have been lost.
void Accounts::SignUp(const std::string& email, const std::string& password, Done done) {
    const SignInWork create = [=, session = session](Database& database) {
        AccountStore store(database);
        std::string id = store.AuthenticateUnconfirmedAccount(email, password);
        Database::Transaction transaction(database);
        if (id.empty())
            id = store.Create(email, password);
        Account user = BeginSession(database, *session, {id, ProviderId::email});
        transaction.Commit();
        return user;
    };
    RunSignIn(create, std::move(done), *signOutCount);
}

void Accounts::SignIn(const Credential& credential, Done done) {
    if (credential.providerId == ProviderId::email)
        SignInByPassword(credential, std::move(done));
    else
        SignInByToken(credential, std::move(done));
}

void Accounts::SignInByToken(const Credential& credential, Done done) {
    auto identity = std::make_shared<Identity>();
    const Done checked(this, [this, identity, done, before = signOutCount->load()](const Error& error) {
        const SignInWork admit = [identity, session = session](Database& database) {
            const std::string id = AccountStore(database).FindOrCreateProviderAccount(
                identity->profile, identity->subject, identity->isEmailVerified);
            return BeginSession(database, *session, {id, identity->profile.providerId});
        };
        error ? done(error) : RunSignIn(admit, done, before);
    });
    const auto check = [identity, credential, provider = identityProviders[credential.providerId]] {
        const std::string& token = credential.idToken.empty() ? credential.accessToken : credential.idToken;
        *identity = CheckIdentityToken(provider, DownloadDiscoveryDocument(provider), token, credential.rawNonce);
        identity->profile.providerId = credential.providerId;
    };
    RunInBackground(check, checked);
}

/// Signs in with an e-mail address and a password. After several wrong passwords, delays further attempts for this
/// e-mail address.
void Accounts::SignInByPassword(const Credential& credential, Done done) {
    const SignInWork check = [=, session = session](Database& database) {
        const std::string id = AccountStore(database).Check(credential.email, credential.password);
        return BeginSession(database, *session, {id, ProviderId::email});
    };
    // Sends another verification e-mail if the address is still unconfirmed, in case the first was lost or has expired.
    const Done signedIn(this, [this, done](const Error& error) {
        if (!error && !current->isEmailVerified)
            SendVerificationMail({});
        done(error);
    });
    const auto tryPassword = [this, check, signedIn, before = signOutCount->load()](const Error& error, double wait) {
        error ? signedIn(error) : RunSignIn(check, signedIn, before, wait);
    };
    const Reply<double> begun(this, tryPassword);
    databaseThread->Ask<double>(
        [=](Database& database) { return AccountStore(database).CountAttemptAndGetDelay(credential.email); }, begun);
}

void Accounts::SignOut() {
    ++*signOutCount;
    databaseThread->Do([session = session](Database& database) { session->End(database); }, {});
    SetCurrentUser(std::nullopt);
}

void Accounts::Reload(Done done) {
    const Done read(this, [this, done, before = current.has_value()](const Error& error) {
        if (before && !current)
            QueueNotification();
        done(error);
    });
    UpdateUserFromSession(read);
}

/// Signs the user out only if the session has ended, not after other errors such as a full disk.
void Accounts::UpdateUserFromSession(Done done) {
    const Reply<Account> answer(this,
                                [this, done, before = signOutCount->load()](const Error& error, const Account& user) {
                                    if (!error && *signOutCount == before)
                                        current = user;
                                    else if (error.code == ErrorCode::NotSignedIn)
                                        current.reset();
                                    done(error);
                                });
    databaseThread->Ask<Account>(
        [session = session](Database& database) { return LoadSessionUser(database, *session); }, answer);
}

void Accounts::UpdateProfile(const std::string& displayName, const std::string& photoUrl, Done done) {
    const auto update = [=, session = session](Database& database) {
        AccountStore(database).UpdateProfile(session->Get(database).account, displayName, photoUrl);
    };
    const Done updated(this, [this, done](const Error& error) { error ? done(error) : Reload(done); });
    databaseThread->Do(update, updated);
}

void Accounts::SendVerificationMail(Done done) {
    const Reply<Mail> written(
        this, [this, done](const Error& error, const Mail& mail) { error ? done(error) : Send(mail, done); });
    const auto write = [session = session](Database& database) {
        return AccountStore(database).CreateConfirmationMail(session->Get(database).account);
    };
    databaseThread->Ask<Mail>(write, written);
}

/// Calls `done` before the e-mail is sent. Otherwise the response time would reveal whether the address has an account.
void Accounts::SendPasswordResetMail(const std::string& email, Done done) {
    const Reply<std::optional<Mail>> written(this, [this, done](const Error& error, const std::optional<Mail>& mail) {
        if (!error && mail)
            Send(*mail, {});
        done(error);
    });
    databaseThread->Ask<std::optional<Mail>>(
        [=](Database& database) { return AccountStore(database).CreatePasswordResetMail(email); }, written);
}

/// Returns true if mail.json configures a mail server. Also returns true if the file is invalid, because it was meant
/// to configure one.
bool Accounts::HasMailServer() const {
    bool hasServer = true;
    engine::RunGuarded("[Backend] can't send e-mails", [&] { hasServer = outbox.HasServer(); });
    return hasServer;
}

void Accounts::Send(const Mail& mail, Done done) {
    const Done sent(this, [this, mail, done](const Error& error) {
        if (!error && !outbox.HasServer())
            onMailStored.Raise(mail);
        done(error);
    });
    outbox.Send(mail, sent);
}

void Accounts::ConfirmAddress(const std::string& link, Done done) {
    databaseThread->Do([=](Database& database) { AccountStore(database).ConfirmAddress(link); }, std::move(done));
}

} // namespace backend
