#pragma once

#include "backend/interfaces/Error.h"

#include <optional>
#include <string>
#include <vector>

namespace backend {

/// Ids of the identity providers. No id may be part of another id, because callers find ids with a substring search.
namespace ProviderId {
constexpr const char* email = "email";
constexpr const char* google = "google";
constexpr const char* facebook = "facebook";
constexpr const char* apple = "apple.com";
} // namespace ProviderId

/// A user's profile at one identity provider.
struct ProviderProfile {
    std::string providerId;
    std::string displayName;
    std::string email;
    std::string photoUrl;
};

/// The account of the signed-in user.
struct Account {
    std::string id;
    std::string providerId; ///< id of the identity provider with which the user signed in
    std::string displayName;
    std::string email;
    bool isEmailVerified = false;
    std::string photoUrl;
    std::vector<ProviderProfile> providers;
};

/// Proof of identity: an e-mail address with its password, or the tokens of an identity provider.
struct Credential {
    std::string providerId;
    std::string email{};
    std::string password{};
    std::string idToken{};
    std::string accessToken{};
    std::string rawNonce{}; ///< nonce that the identity token must contain; not checked if empty
};

/// User accounts. At most one user is signed in, and stays signed in when the application restarts. Main thread only.
class IAccounts {
public:
    virtual ~IAccounts() = default;

    /// Registers a listener. It is called once soon after this call, and then after each change of the current user. If
    /// an operation changes the user, its callback is called before the listeners.
    virtual void AddListener(engine::Callback<> listener) = 0;
    virtual void RemoveListener(const engine::Callback<>& listener) = 0;

    virtual std::optional<Account> CurrentUser() const = 0;

    /// Creates an account and signs in. If the address already has an account, signs in to it only if the address is
    /// unconfirmed and the password is correct, and fails otherwise.
    virtual void SignUp(const std::string& email, const std::string& password, Done done) = 0;
    virtual void SignIn(const Credential& credential, Done done) = 0;
    virtual void SignOut() = 0;

    // Reload(), UpdateProfile() and SendVerificationMail() fail if no user is signed in.

    /// Reloads the current user's account from the backend. Call this if the account may have changed, for example
    /// after the user has opened the link in a verification e-mail.
    virtual void Reload(Done done) = 0;
    /// Changes the user's name and photo. An empty `photoUrl` keeps the photo.
    virtual void UpdateProfile(const std::string& displayName, const std::string& photoUrl, Done done) = 0;
    virtual void SendVerificationMail(Done done) = 0;

    /// Sends a password reset link. Also succeeds if no account has this address, so that nobody can find out which
    /// addresses have accounts. Fails if the address is invalid, or if there are no accounts at all.
    virtual void SendPasswordResetMail(const std::string& email, Done done) = 0;
    /// Returns false if e-mails are stored on this computer instead of being sent. The `mailbox` tool shows them.
    virtual bool HasMailServer() const = 0;
};

} // namespace backend
