#pragma once

#include "backend/interfaces/IAccounts.h"
#include "engine/core/Event.h"
#include "engine/core/Worker.h"
#include "records/User.h"

namespace cloud {

/// Interface to the service that stores the user accounts. Callbacks run on the main thread.
class IServiceAuthProvider {
public:
    using Done = engine::Callback<const engine::TaskResult&>;
    /// The second argument is true if the service returned a user.
    using SignInDone = engine::Callback<const engine::TaskResult&, bool>;

    virtual ~IServiceAuthProvider() = default;

    /// Raised when a user signs in or out. Also raised once after connecting to the account service, because a user may
    /// already be signed in.
    engine::Event<> ServiceUserStateChanged;

    virtual bool ServiceAuthExists() const = 0;
    virtual bool ServiceUserExists() const = 0;

    // Data of the current user. Strings are empty if no user is signed in.

    virtual std::string ServiceUserId() const = 0;
    virtual std::string ServiceUserProviderId() const = 0;
    virtual std::string ServiceUserName() const = 0;
    virtual std::string ServiceUserEmail() const = 0;
    virtual bool IsServiceUserEmailVerified() const = 0;
    virtual records::User GetUserFromServiceUser() const = 0;

    virtual void SignServiceAuth() = 0; ///< connects to the service, and starts raising ServiceUserStateChanged
    virtual void UnSignServiceAuth() = 0; ///< stops raising ServiceUserStateChanged

    virtual void SignOut() = 0;
    virtual void SendEmailVerificationAsync(Done done) = 0;
    virtual void SendPasswordResetEmailAsync(const std::string& email, Done done) = 0;
    virtual bool HasMailServer() const = 0; ///< if false, e-mails are stored on this computer instead of being sent
    virtual void SyncUserProfileAsync(Done done) = 0;
    /// Changes the user's name and photo. An empty `photoUri` keeps the photo.
    virtual void UpdateCurrentUserProfileAsync(const std::string& displayName, const std::string& photoUri,
                                               Done done) = 0;
    virtual void SignInWithEmailPasswordAsync(const std::string& email, const std::string& password, Done done) = 0;
    virtual void SignInWithCredentialAsync(const backend::Credential& credential, SignInDone done) = 0;
    /// Opens the identity provider's sign-in page in the browser, then signs in with the token that the provider
    /// returns.
    virtual void SignInWithProviderAsync(const std::string& providerId, Done done) = 0;
    virtual void SignUpWithEmailPasswordAsync(const std::string& email, const std::string& password, Done done) = 0;
};

} // namespace cloud
