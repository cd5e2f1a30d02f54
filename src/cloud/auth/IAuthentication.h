#pragma once

#include "engine/core/Callback.h"

#include <memory>
#include <optional>
#include <string>

namespace cloud {

class IServiceAuthProvider;

/// One way to sign in. Main thread only.
class IAuthentication {
public:
    virtual ~IAuthentication() = default;

    virtual void Initialize(std::shared_ptr<IServiceAuthProvider> provider) = 0;
    /// `onSignInStart` is called when the identity is known and the service is about to be asked.
    virtual void SignIn(const std::optional<std::string>& email, const std::optional<std::string>& password,
                        engine::Callback<> onSignInStart) = 0;
    /// Throws where accounts are made elsewhere.
    virtual void SignUp(const std::string& userName, const std::string& email, const std::string& password) = 0;
    virtual void SignOut() = 0;
    /// Whether somebody is signed in this way.
    virtual bool OnUserStateChanged() = 0;
};

} // namespace cloud
