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
    /// Starts a sign-in. Calls `onSignInStart` when the identity is known, before contacting the service.
    virtual void SignIn(const std::optional<std::string>& email, const std::optional<std::string>& password,
                        engine::Callback<> onSignInStart) = 0;
    /// Creates an account. Throws if only the identity provider can create one.
    virtual void SignUp(const std::string& userName, const std::string& email, const std::string& password) = 0;
    virtual void SignOut() = 0;
    /// Called when a user has signed in or out at the service. Returns true if a user is signed in with this method.
    virtual bool OnUserStateChanged() = 0;
};

} // namespace cloud
