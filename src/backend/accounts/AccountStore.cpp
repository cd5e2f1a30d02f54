#include "backend/accounts/AccountStore.h"

#include "backend/common/Failure.h"
#include "backend/common/Secrets.h"
#include "engine/core/Clock.h"
#include "engine/core/Guid.h"
#include "engine/core/Text.h"

#include <algorithm>
#include <cmath>

namespace backend {

namespace {

constexpr int64_t minute = 60'000;
constexpr int maxUndelayedSignIns = 3;
constexpr double maxSignInDelaySeconds = 30;
constexpr int64_t signInAttemptLifetime = 24 * 60 * minute;
constexpr size_t minPasswordLength = 8;
constexpr size_t maxPasswordBytes = 1000;

struct LinkProperties {
    const char* prefix;
    int64_t lifetime;
};

LinkProperties PropertiesOf(LinkPurpose purpose) {
    if (purpose == LinkPurpose::ConfirmAddress)
        return {"trainer://confirm/", 3 * 24 * 60 * minute};
    return {"trainer://reset/", 60 * minute};
}

int64_t Now() {
    return engine::Clock::Get().UnixMilliseconds();
}

std::string NormalizeAddress(std::string_view email) {
    return engine::ToLower(engine::Trim(email));
}

/// Returns true if the text looks like an e-mail address. Rejects characters that could inject headers or recipients.
/// Also rejects letters that aren't in ASCII, because some look like others: users couldn't see that an address has a
/// Cyrillic "с".
bool IsAddress(const std::string& email) {
    const size_t at = email.find('@');
    const bool isPlain = std::ranges::all_of(email, [](unsigned char c) { return c > ' ' && c < 127; }) &&
                         email.find_first_of("<>,;:\"()[]\\") == std::string::npos;
    return isPlain && at != 0 && at < email.size() - 1 && email.find('@', at + 1) == std::string::npos &&
           email.size() <= 254;
}

std::string CheckAndNormalizeAddress(const std::string& email) {
    std::string address = NormalizeAddress(email);
    if (!IsAddress(address))
        throw Failure(ErrorCode::InvalidEmail, "the e-mail address is invalid");
    return address;
}

void CheckNewPassword(const std::string& password) {
    if (engine::Utf16Length(password) < minPasswordLength || password.size() > maxPasswordBytes)
        throw Failure(ErrorCode::WeakPassword, "the password must have at least " + std::to_string(minPasswordLength) +
                                                   " characters and at most " + std::to_string(maxPasswordBytes) +
                                                   " bytes");
}

} // namespace

std::string AccountStore::Create(const std::string& email, const std::string& password) {
    const std::string address = CheckAndNormalizeAddress(email);
    CheckNewPassword(password);
    const std::string id = engine::Guid::New().Text();
    const int added = database.Run("INSERT OR IGNORE INTO accounts (id, email, password) VALUES (?, ?, ?)", id, address,
                                   Secrets::HashPassword(password));
    if (!added)
        throw Failure(ErrorCode::EmailInUse, "an account with this address already exists");
    return id;
}

/// Checks the password even if the e-mail address is already confirmed. Otherwise, a shorter response time would reveal
/// that the address is confirmed.
std::string AccountStore::AuthenticateUnconfirmedAccount(const std::string& email, const std::string& password) {
    auto found = database.Ask("SELECT verified FROM accounts WHERE email = ?", NormalizeAddress(email));
    if (!found.Next() || CountAttemptAndGetDelay(email) > 0)
        return "";
    const std::string id = Authenticate(email, password);
    return found.Number(0) == 0 ? id : "";
}

std::string AccountStore::Check(const std::string& email, const std::string& password) {
    std::string id = Authenticate(email, password);
    if (id.empty()) {
        CheckAndNormalizeAddress(email); // otherwise, users with an invalid address would doubt their password
        RequireAnyAccount();
        throw Failure(ErrorCode::WrongCredentials, "wrong address or password");
    }
    return id;
}

std::string AccountStore::Authenticate(const std::string& email, const std::string& password) {
    const std::string address = NormalizeAddress(email);
    auto found = database.Ask("SELECT id, password FROM accounts WHERE email = ?", address);
    const bool exists = found.Next();
    const std::string hash = exists ? found.Text(1) : "";
    if (password.size() > maxPasswordBytes || !Secrets::VerifyPassword(hash, password))
        return "";
    database.Run("DELETE FROM attempts WHERE address = ?", Secrets::Hash(address));
    return found.Text(0);
}

void AccountStore::RequireAnyAccount() {
    if (!database.HasAccounts())
        throw Failure(ErrorCode::NoAccounts, "there are no accounts");
}

double AccountStore::CountAttemptAndGetDelay(const std::string& email) {
    const auto address = Secrets::Hash(NormalizeAddress(email));
    database.Run("DELETE FROM attempts WHERE last < ?", Now() - signInAttemptLifetime);
    database.Run(
        "INSERT INTO attempts VALUES (?, 1, ?) ON CONFLICT DO UPDATE SET count = count + 1, last = excluded.last",
        address, Now());
    auto found = database.Ask("SELECT count FROM attempts WHERE address = ?", address);
    const int64_t count = found.Next() ? found.Number(0) : 0;
    return count <= maxUndelayedSignIns
               ? 0
               : std::min(maxSignInDelaySeconds, std::exp2(double(count - maxUndelayedSignIns - 1)));
}

std::string AccountStore::FindOrCreateProviderAccount(const ProviderProfile& profile, const std::string& subject,
                                                      bool isEmailVerified) {
    Database::Transaction transaction(database);
    std::string id;
    {
        auto known = database.Ask("SELECT account FROM providers WHERE provider = ? AND subject = ?",
                                  profile.providerId, subject);
        id = known.Next() ? known.Text(0) : "";
    }
    if (id.empty())
        id = engine::Guid::New().Text();
    // Inserts the account if it is new, or if an earlier version of the application lost it in a damaged database.
    // Otherwise updates it, because the name and photo may have changed at the provider.
    database.Run("INSERT INTO accounts (id, verified, name, photo) VALUES (?, ?, ?, ?) ON CONFLICT (id) DO UPDATE SET"
                 " name = coalesce(nullif(excluded.name, ''), name), photo = excluded.photo",
                 id, isEmailVerified, profile.displayName, profile.photoUrl);
    database.Run("INSERT OR REPLACE INTO providers VALUES (?, ?, ?, ?, ?, ?)", profile.providerId, subject, id,
                 profile.displayName, profile.email, profile.photoUrl);
    transaction.Commit();
    return id;
}

Account AccountStore::Load(const std::string& id, const std::string& provider) {
    auto found = database.Ask("SELECT email, verified, name, photo FROM accounts WHERE id = ?", id);
    if (!found.Next())
        throw Failure(ErrorCode::NotFound, "the account doesn't exist");
    Account account{id, provider, found.Text(2), found.Text(0), found.Number(1) != 0, found.Text(3), {}};
    if (!account.email.empty())
        account.providers.push_back({ProviderId::email, account.displayName, account.email, account.photoUrl});

    auto records = database.Ask("SELECT provider, name, email, photo FROM providers WHERE account = ?", id);
    while (records.Next())
        account.providers.push_back({records.Text(0), records.Text(1), records.Text(2), records.Text(3)});
    if (account.email.empty() && !account.providers.empty())
        account.email = account.providers.front().email;
    return account;
}

void AccountStore::UpdateProfile(const std::string& id, const std::string& name, const std::string& photoUrl) {
    database.Run("UPDATE accounts SET name = ?, photo = coalesce(nullif(?, ''), photo) WHERE id = ?", name, photoUrl,
                 id);
}

Mail AccountStore::CreateConfirmationMail(const std::string& id) {
    auto found = database.Ask("SELECT email FROM accounts WHERE id = ? AND email IS NOT NULL", id);
    if (!found.Next())
        throw Failure(ErrorCode::InvalidRequest, "the account has no e-mail address to confirm");
    return CreateLinkMail(id, found.Text(0), LinkPurpose::ConfirmAddress);
}

std::optional<Mail> AccountStore::CreatePasswordResetMail(const std::string& email) {
    const std::string address = CheckAndNormalizeAddress(email);
    auto found = database.Ask("SELECT id FROM accounts WHERE email = ?", address);
    if (!found.Next()) {
        RequireAnyAccount();
        return std::nullopt;
    }
    return CreateLinkMail(found.Text(0), address, LinkPurpose::ResetPassword);
}

Mail AccountStore::CreateLinkMail(const std::string& id, const std::string& email, LinkPurpose purpose) {
    const auto [prefix, lifetime] = PropertiesOf(purpose);
    const std::string token = Secrets::NewToken();
    database.Run("DELETE FROM links WHERE expires <= ?", Now());
    database.Run("INSERT INTO links VALUES (?, ?, ?, ?)", Secrets::Hash(token), id, int64_t(purpose), Now() + lifetime);
    return {.to = email, .purpose = purpose, .link = prefix + token};
}

std::string AccountStore::FindAccountOfLink(const std::string& link, LinkPurpose purpose) {
    const auto token = Secrets::Hash(link.substr(link.rfind('/') + 1));
    auto found = database.Ask("SELECT account FROM links WHERE token = ? AND purpose = ? AND expires > ?", token,
                              int64_t(purpose), Now());
    if (!found.Next())
        throw Failure(ErrorCode::LinkExpired, "the link has expired, or was used before");
    return found.Text(0);
}

/// Deletes all of the account's links with this purpose, so that none of them can be used again.
std::string AccountStore::RedeemLink(const std::string& link, LinkPurpose purpose) {
    const std::string id = FindAccountOfLink(link, purpose);
    database.Run("DELETE FROM links WHERE account = ? AND purpose = ?", id, int64_t(purpose));
    return id;
}

void AccountStore::ConfirmAddress(const std::string& link) {
    Database::Transaction transaction(database);
    const std::string id = RedeemLink(link, LinkPurpose::ConfirmAddress);
    database.Run("UPDATE accounts SET verified = 1 WHERE id = ?", id);
    transaction.Commit();
}

void AccountStore::ResetPassword(const std::string& link, const std::string& newPassword) {
    CheckNewPassword(newPassword);
    const std::string hash = Secrets::HashPassword(newPassword);
    Database::Transaction transaction(database);
    const std::string id = RedeemLink(link, LinkPurpose::ResetPassword);
    database.Run("UPDATE accounts SET password = ?, verified = 1 WHERE id = ?", hash, id);
    database.Run("DELETE FROM sessions WHERE account = ?", id);
    // Failed attempts with the old password must not delay a sign-in with the new one.
    if (auto owner = database.Ask("SELECT email FROM accounts WHERE id = ?", id); owner.Next())
        database.Run("DELETE FROM attempts WHERE address = ?", Secrets::Hash(owner.Text(0)));
    transaction.Commit();
}

} // namespace backend
