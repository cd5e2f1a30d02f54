#pragma once

#include "backend/database/Database.h"
#include "backend/interfaces/IAccounts.h"
#include "backend/mail/Mail.h"

#include <optional>
#include <string>

namespace backend {

/// Manages the accounts in the database: their passwords, their identity providers, and the e-mailed links for
/// confirming an address or setting a new password. Not thread-safe. The functions throw Failure on errors.
class AccountStore {
public:
    explicit AccountStore(Database& database) : database(database) {}

    /// Creates an account and returns its id.
    std::string Create(const std::string& email, const std::string& password);
    /// Returns the id of the account with this e-mail address and password if the address isn't confirmed yet.
    /// Otherwise, or after too many sign-in attempts, returns an empty string.
    std::string AuthenticateUnconfirmedAccount(const std::string& email, const std::string& password);
    /// Returns the id of the account with this address and password. Throws Failure if there is none: with
    /// InvalidEmail if the address is invalid, with NoAccounts if there are no accounts at all, otherwise with
    /// WrongCredentials.
    std::string Check(const std::string& email, const std::string& password);
    /// Counts a sign-in attempt, and returns its required delay in seconds. A successful sign-in resets the count.
    double CountAttemptAndGetDelay(const std::string& email);

    /// Returns the account id of a user authenticated by an identity provider. Creates the account at the user's first
    /// sign-in.
    std::string FindOrCreateProviderAccount(const ProviderProfile& profile, const std::string& subject,
                                            bool isEmailVerified);

    Account Load(const std::string& id, const std::string& provider);
    void UpdateProfile(const std::string& id, const std::string& name, const std::string& photoUrl);

    Mail CreateConfirmationMail(const std::string& id);
    /// Returns nullopt if no account has this address. Throws Failure with NoAccounts if there are no accounts at all.
    std::optional<Mail> CreatePasswordResetMail(const std::string& email);

    void ConfirmAddress(const std::string& link);
    /// Throws Failure with LinkExpired if ResetPassword() wouldn't accept this link.
    void CheckPasswordResetLink(const std::string& link) { FindAccountOfLink(link, LinkPurpose::ResetPassword); }
    /// Sets a new password, ends all sessions of the account, and confirms its address.
    void ResetPassword(const std::string& link, const std::string& newPassword);

private:
    /// Returns the account's id, or an empty string if the address or password is wrong. Success resets the count of
    /// attempts.
    std::string Authenticate(const std::string& email, const std::string& password);
    /// Throws Failure with NoAccounts if there are no accounts at all.
    void RequireAnyAccount();
    Mail CreateLinkMail(const std::string& id, const std::string& email, LinkPurpose purpose);
    /// Returns the id of the account for which the link was created. Throws Failure with LinkExpired if the link can't
    /// be used.
    std::string FindAccountOfLink(const std::string& link, LinkPurpose purpose);
    /// Like FindAccountOfLink(), but the link can't be used again.
    std::string RedeemLink(const std::string& link, LinkPurpose purpose);

    Database& database;
};

} // namespace backend
