#pragma once

#include "backend/identity_providers/BrowserSignIn.h"
#include "cloud/auth/IServiceAuthProvider.h"

#include <memory>

namespace cloud {

/// Adapts the backend's accounts to IServiceAuthProvider.
class BackendAuthProvider : public IServiceAuthProvider, public engine::LifetimeTracked {
public:
    bool ServiceAuthExists() const override { return accounts != nullptr; }
    bool ServiceUserExists() const override { return CurrentUser().has_value(); }
    std::string ServiceUserId() const override { return UserOrEmpty().id; }
    std::string ServiceUserProviderId() const override { return UserOrEmpty().providerId; }
    std::string ServiceUserName() const override { return UserOrEmpty().displayName; }
    std::string ServiceUserEmail() const override { return UserOrEmpty().email; }
    bool IsServiceUserEmailVerified() const override { return UserOrEmpty().isEmailVerified; }
    records::User GetUserFromServiceUser() const override;

    void SignServiceAuth() override;
    void UnSignServiceAuth() override;

    void SignOut() override;
    void SendEmailVerificationAsync(Done done) override;
    void SendPasswordResetEmailAsync(const std::string& email, Done done) override;
    bool HasMailServer() const override { return !accounts || accounts->HasMailServer(); }
    void SyncUserProfileAsync(Done done) override;
    void UpdateCurrentUserProfileAsync(const std::string& displayName, const std::string& photoUri, Done done) override;
    void SignInWithEmailPasswordAsync(const std::string& email, const std::string& password, Done done) override;
    void SignInWithCredentialAsync(const backend::Credential& credential, SignInDone done) override;
    void SignInWithProviderAsync(const std::string& providerId, Done done) override;
    void SignUpWithEmailPasswordAsync(const std::string& email, const std::string& password, Done done) override;

private:
    void RaiseUserStateChanged() { ServiceUserStateChanged.Raise(); }
    std::optional<backend::Account> CurrentUser() const;
    backend::Account UserOrEmpty() const { return CurrentUser().value_or(backend::Account()); }
    /// Returns the backend's account service. If there is none, returns null and passes an error to `done` later.
    backend::IAccounts* AccountsOrFail(const Done& done) const;

    std::shared_ptr<backend::IAccounts> accounts; ///< null until SignServiceAuth() is called
    std::unique_ptr<backend::BrowserSignIn> browser; ///< the latest browser sign-in; null before the first one
};

} // namespace cloud
