#pragma once

#include "backend/IdentityProvider.h"
#include "engine/core/Worker.h"

#include <functional>

namespace backend {

/// Result of a sign-in at an identity provider.
struct IdentityTokens {
    std::string idToken; ///< empty when the provider issues none
    std::string accessToken;
    std::string email;
};

/// Signs the user in at an identity provider: opens its page in the browser, which then redirects to a port on this
/// machine. Main thread only.
class BrowserSignIn : public engine::Tracked {
public:
    /// Opens a URL in the browser.
    using OpenPage = std::function<bool(const std::string& address)>;

    BrowserSignIn(IdentityProvider provider, OpenPage openPage)
        : provider(std::move(provider)), openPage(std::move(openPage)) {}

    /// Cancels an earlier sign-in that is still pending.
    void Start(const std::string& scope, Reply<IdentityTokens> reply);
    /// Cancels a pending sign-in. Its reply is never called, and an open browser page has no effect any more.
    void Cancel();

private:
    IdentityProvider provider;
    OpenPage openPage;
    engine::WorkerThread waiting;
    int turn = 0; ///< number of the latest sign-in; replies to earlier ones are dropped
};

} // namespace backend
