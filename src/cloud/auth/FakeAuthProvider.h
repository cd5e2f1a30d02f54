#pragma once

#include "cloud/auth/IServiceAuthProvider.h"

namespace cloud {

/// A fake sign-in service that needs no network. A user is always signed in, and every operation succeeds.
class FakeAuthProvider : public IServiceAuthProvider {
public:
    bool ServiceAuthExists() const override { return true; }
    bool ServiceUserExists() const override { return true; }
    std::string ServiceUserId() const override { return serviceUserId; }
    std::string ServiceUserProviderId() const override { return serviceUserProviderId; }
    std::string ServiceUserName() const override { return serviceUserName; }
    std::string ServiceUserEmail() const override { return serviceUserEmail; }
    bool IsServiceUserEmailVerified() const override { return true; }
    records::User GetUserFromServiceUser() const override;

    void SignServiceAuth() override;
    void UnSignServiceAuth() override;

    void SignOut() override;
    void SendEmailVerificationAsync(Done done) override;
    void SendPasswordResetEmailAsync(const std::string& email, Done done) override;
    bool HasMailServer() const override { return true; }
    void SyncUserProfileAsync(Done done) override;
    void UpdateCurrentUserProfileAsync(const std::string& displayName, const std::string& photoUri, Done done) override;
    void SignInWithEmailPasswordAsync(const std::string& email, const std::string& password, Done done) override;
    void SignInWithCredentialAsync(const backend::Credential& credential, SignInDone done) override;
    void SignInWithProviderAsync(const std::string& providerId, Done done) override;
    void SignUpWithEmailPasswordAsync(const std::string& email, const std::string& password, Done done) override;

private:
    std::string serviceUserId = "0000";
    std::string serviceUserProviderId = "fake";
    std::string serviceUserName = "fake";
    std::string serviceUserEmail = "fake@example.org";
    std::string photoUri;
};

} // namespace cloud
