#pragma once

#include "backend/identity_providers/IdentityProvider.h"
#include "engine/core/Worker.h"

#include <functional>

namespace backend {

/// Result of signing in with an identity provider.
struct IdentityTokens {
    std::string idToken; ///< empty if the provider didn't return one
    std::string accessToken;
    std::string email;
};

/// Signs the user in with an identity provider. Opens the provider's page in the browser, which then redirects to a
/// port on this machine. Main thread only.
class BrowserSignIn : public engine::LifetimeTracked {
public:
    using OpenPage = std::function<void(const std::string& url)>;

    BrowserSignIn(IdentityProvider provider, OpenPage openPage)
        : provider(std::move(provider)), openPage(std::move(openPage)) {}

    /// Starts a sign-in. Cancels an earlier one that is still pending.
    void Start(const std::string& scope, Reply<IdentityTokens> reply);
    /// Cancels a pending sign-in. Its callback is never called, and an open browser page no longer has any effect.
    void Cancel();

private:
    IdentityProvider provider;
    OpenPage openPage;
    engine::WorkerThread signInThread;
    int cancelCount = 0; ///< Start() also increments it, to ignore the results of earlier sign-ins
};

} // namespace backend
