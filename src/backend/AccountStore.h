#pragma once

#include "backend/Database.h"
#include "backend/IAccounts.h"
#include "backend/Mail.h"

#include <optional>
#include <string>

namespace backend {

/// The accounts in the database, with their passwords, identity providers and unused links. Backend thread only; throws
/// Failure.
class AccountStore {
public:
    explicit AccountStore(Database& database) : database(database) {}

    /// Returns the new account's id.
    std::string Create(const std::string& email, const std::string& password);
    /// Returns the id of an existing account whose address was never confirmed. Returns an empty text if there is none,
    /// if the password is wrong, or after several attempts.
    std::string FindUnconfirmed(const std::string& email, const std::string& password);
    /// Returns the id of the account with this address and password. Throws WrongCredentials if there is none.
    std::string Check(const std::string& email, const std::string& password);
    /// Counts a sign-in attempt and returns how many seconds it has to wait. A successful sign-in resets the count.
    double BeginAttempt(const std::string& email);

    /// Returns the id of the account for a user whom an identity provider has authenticated. Creates the account at the
    /// first sign-in.
    std::string FindOrCreateExternal(const ProviderRecord& person, const std::string& subject, bool isEmailVerified);

    Account Load(const std::string& id, const std::string& provider);
    void UpdateProfile(const std::string& id, const std::string& name, const std::string& photoUrl);

    Mail NewConfirmation(const std::string& id);
    /// Returns nullopt if no account has this address.
    std::optional<Mail> NewPasswordReset(const std::string& email);

    void ConfirmAddress(const std::string& link);
    /// Also ends all sessions of the account and confirms its address.
    void ResetPassword(const std::string& link, const std::string& newPassword);

private:
    std::string Find(const std::string& email, const std::string& password); ///< empty if they don't match
    Mail NewLink(const std::string& id, const std::string& email, LinkPurpose purpose);
    /// Returns the id of the account that the link was sent to. The link can't be used again.
    std::string UseLink(const std::string& link, LinkPurpose purpose);
    void TakeBackRecords(const std::string& id);

    Database& database;
};

} // namespace backend
