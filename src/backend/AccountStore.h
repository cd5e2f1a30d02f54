#pragma once

#include "backend/Database.h"
#include "backend/IAccounts.h"
#include "backend/Mail.h"

#include <optional>
#include <string>

namespace backend {

/// The accounts in the database: who exists, which password fits, which links are open. On the backend's thread only;
/// throws Failure.
class AccountStore {
public:
    explicit AccountStore(Database& database) : database(database) {}

    /// The new account's id.
    std::string Create(const std::string& email, const std::string& password);
    /// The id of an account that was made before, but whose address was never confirmed; empty without one, with
    /// another password, and after several attempts.
    std::string FindUnconfirmed(const std::string& email, const std::string& password);
    /// The id of the account that they belong to.
    std::string Check(const std::string& email, const std::string& password);
    /// Each sign-in counts as an attempt until it succeeds. How many seconds this one has to wait first.
    double BeginAttempt(const std::string& email);

    /// The account of somebody whom an outside identity provider vouches for; made when they come for the first time.
    std::string Admit(const ProviderRecord& person, const std::string& subject, bool isEmailVerified);

    Account Load(const std::string& id, const std::string& provider);
    void UpdateProfile(const std::string& id, const std::string& name, const std::string& photoUrl);

    Mail NewConfirmation(const std::string& id);
    /// None for an address without an account.
    std::optional<Mail> NewPasswordReset(const std::string& email);

    void ConfirmAddress(const std::string& link);
    /// Ends all sessions of the account, and proves the address too.
    void ResetPassword(const std::string& link, const std::string& newPassword);

private:
    std::string Find(const std::string& email, const std::string& password); ///< empty when they don't fit
    Mail NewLink(const std::string& id, const std::string& email, LinkPurpose purpose);
    /// The id of the account whose link it was; from now on it is nobody's.
    std::string UseLink(const std::string& link, LinkPurpose purpose);
    void TakeBackRecords(const std::string& id);

    Database& database;
};

} // namespace backend
