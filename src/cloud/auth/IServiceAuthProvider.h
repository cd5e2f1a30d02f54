#pragma once

#include "backend/IAccounts.h"
#include "engine/core/Event.h"
#include "engine/core/Worker.h"
#include "records/User.h"

namespace cloud {

/// The service that keeps the accounts, as signing in needs it. Answers come on the main thread.
class IServiceAuthProvider {
public:
    using Done = engine::Callback<const engine::TaskEnd&>;
    using UserDone = engine::Callback<const engine::TaskEnd&, bool>; ///< true: the service has returned a user

    virtual ~IServiceAuthProvider() = default;

    engine::Event<> ServiceUserStateChanged; ///< somebody signed in or out; also once after SignServiceAuth

    virtual bool ServiceAuthExists() const = 0;
    virtual bool ServiceUserExists() const = 0;

    // The current user; empty without one.

    virtual std::string ServiceUserId() const = 0;
    virtual std::string ServiceUserProviderId() const = 0;
    virtual std::string ServiceUserName() const = 0;
    virtual std::string ServiceUserEmail() const = 0;
    virtual bool IsServiceUserEmailVerified() const = 0;
    virtual records::User GetUserFromServiceUser() const = 0;

    virtual void SignServiceAuth() = 0; ///< connects to the service
    virtual void UnSignServiceAuth() = 0; ///< hears nothing of it any more

    virtual void SignOut() = 0;
    virtual void SendEmailVerificationAsync(Done done) = 0;
    virtual void SendPasswordResetEmailAsync(const std::string& email, Done done) = 0;
    virtual bool HasMailServer() const = 0; ///< otherwise that mail stays on this computer
    virtual void SyncUserProfileAsync(Done done) = 0;
    /// An empty photo address leaves the photo as it is.
    virtual void UpdateCurrentUserProfileAsync(const std::string& displayName, const std::string& photoUri,
                                               Done done) = 0;
    virtual void SignInWithEmailPasswordAsync(const std::string& email, const std::string& password, Done done) = 0;
    virtual void SignInWithCredentialAsync(const backend::Credential& credential, UserDone done) = 0;
    /// The service itself asks the identity provider of that id.
    virtual void SignInWithProviderAsync(const std::string& providerId, Done done) = 0;
    virtual void SignUpWithEmailPasswordAsync(const std::string& email, const std::string& password, Done done) = 0;
};

} // namespace cloud
