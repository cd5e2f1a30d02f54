#pragma once

#include "backend/Error.h"

#include <optional>
#include <string>
#include <vector>

namespace backend {

/// Ids of the identity providers. None contains another one: they are looked for as parts of texts.
namespace ProviderId {
constexpr const char* email = "email";
constexpr const char* google = "google";
constexpr const char* facebook = "facebook";
constexpr const char* apple = "apple.com";
} // namespace ProviderId

/// What one identity provider says about a person.
struct ProviderRecord {
    std::string providerId;
    std::string displayName;
    std::string email;
    std::string photoUrl;
};

/// The person who is signed in.
struct Account {
    std::string id;
    std::string providerId; ///< how they signed in
    std::string displayName;
    std::string email;
    bool isEmailVerified = false;
    std::string photoUrl;
    std::vector<ProviderRecord> providers;
};

/// Proof of who somebody is: an address with its password, or the tokens of an outside identity provider.
struct Credential {
    std::string providerId;
    std::string email{};
    std::string password{};
    std::string idToken{};
    std::string accessToken{};
    std::string rawNonce{}; ///< when the identity token was asked for with one
};

/// People's accounts. One person at most is signed in, and stays so across restarts. Main thread only.
class IAccounts {
public:
    virtual ~IAccounts() = default;

    /// Calls the listener once soon, and then after each change of the current user, always as a queued job that comes
    /// after the answer of the operation that made the change.
    virtual void Follow(engine::Callback<> listener) = 0;
    virtual void Unfollow(const engine::Callback<>& listener) = 0;

    virtual std::optional<Account> CurrentUser() const = 0;

    /// Creates an account and signs it in. With the same password, also once more until the address is confirmed.
    virtual void SignUp(const std::string& email, const std::string& password, Done done) = 0;
    virtual void SignIn(const Credential& credential, Done done) = 0;
    virtual void SignOut() = 0;

    // Of the current user.

    /// Reads anew what may have changed elsewhere, such as a confirmed address.
    virtual void Reload(Done done) = 0;
    /// An empty photo address leaves the photo as it is.
    virtual void UpdateProfile(const std::string& displayName, const std::string& photoUrl, Done done) = 0;
    virtual void SendVerificationMail(Done done) = 0;

    /// Succeeds also for an address without an account, so nobody learns who has one; not for what is no address.
    virtual void SendPasswordResetMail(const std::string& email, Done done) = 0;
    /// Otherwise this mail lies on this computer, where its mailbox tool finds it.
    virtual bool HasMailServer() const = 0;
};

} // namespace backend
