#pragma once

#include "backend/IAccounts.h"
#include "engine/core/Event.h"
#include "engine/core/Worker.h"
#include "records/User.h"

namespace cloud {

/// The service that stores the accounts, as needed for signing in. Calls back on the main thread.
class IServiceAuthProvider {
public:
    using Done = engine::Callback<const engine::TaskEnd&>;
    using UserDone = engine::Callback<const engine::TaskEnd&, bool>; ///< true if the service returned a user

    virtual ~IServiceAuthProvider() = default;

    engine::Event<> ServiceUserStateChanged; ///< a user signed in or out; also raised once after SignServiceAuth()

    virtual bool ServiceAuthExists() const = 0;
    virtual bool ServiceUserExists() const = 0;

    // The current user's data; empty without a user.

    virtual std::string ServiceUserId() const = 0;
    virtual std::string ServiceUserProviderId() const = 0;
    virtual std::string ServiceUserName() const = 0;
    virtual std::string ServiceUserEmail() const = 0;
    virtual bool IsServiceUserEmailVerified() const = 0;
    virtual records::User GetUserFromServiceUser() const = 0;

    virtual void SignServiceAuth() = 0; ///< connects to the service
    virtual void UnSignServiceAuth() = 0; ///< stops listening to the service

    virtual void SignOut() = 0;
    virtual void SendEmailVerificationAsync(Done done) = 0;
    virtual void SendPasswordResetEmailAsync(const std::string& email, Done done) = 0;
    virtual bool HasMailServer() const = 0; ///< if false, e-mails aren't sent but stay on this computer
    virtual void SyncUserProfileAsync(Done done) = 0;
    /// An empty `photoUri` keeps the current photo.
    virtual void UpdateCurrentUserProfileAsync(const std::string& displayName, const std::string& photoUri,
                                               Done done) = 0;
    virtual void SignInWithEmailPasswordAsync(const std::string& email, const std::string& password, Done done) = 0;
    virtual void SignInWithCredentialAsync(const backend::Credential& credential, UserDone done) = 0;
    /// Also runs the identity provider's own sign-in, so no credential is needed.
    virtual void SignInWithProviderAsync(const std::string& providerId, Done done) = 0;
    virtual void SignUpWithEmailPasswordAsync(const std::string& email, const std::string& password, Done done) = 0;
};

} // namespace cloud
