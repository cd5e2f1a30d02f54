#pragma once

#include "engine/core/Callback.h"

#include <memory>
#include <optional>
#include <string>

namespace cloud {

class IServiceAuthProvider;

/// A sign-in method, such as e-mail or an identity provider. Main thread only.
class IAuthentication {
public:
    virtual ~IAuthentication() = default;

    virtual void Initialize(std::shared_ptr<IServiceAuthProvider> provider) = 0;
    /// Starts signing the user in. If an identity provider is used, it authenticates the user first. Then calls
    /// `onSignInStart` and contacts the backend.
    virtual void SignIn(const std::optional<std::string>& email, const std::optional<std::string>& password,
                        engine::Callback<> onSignInStart) = 0;
    /// Creates an account with an e-mail address and a password. Throws for identity providers, because they create
    /// their accounts themselves.
    virtual void SignUp(const std::string& userName, const std::string& email, const std::string& password) = 0;
    virtual void SignOut() = 0;
    /// Called after a user has signed in or out. Returns true if a user is signed in.
    virtual bool OnUserStateChanged() = 0;
};

} // namespace cloud
