#pragma once

#include "backend/IdentityProvider.h"
#include "engine/core/Worker.h"

#include <functional>

namespace backend {

/// What a person brings back from their identity provider.
struct IdentityTokens {
    std::string idToken; ///< empty when the provider issues none
    std::string accessToken;
    std::string email;
};

/// Lets a person sign in at an identity provider: in the browser, which then leads back to this machine. Main thread
/// only.
class BrowserSignIn : public engine::Tracked {
public:
    /// Shows a web page to the person.
    using OpenPage = std::function<bool(const std::string& address)>;

    BrowserSignIn(IdentityProvider provider, OpenPage openPage)
        : provider(std::move(provider)), openPage(std::move(openPage)) {}

    /// Takes the place of an older one that still waits for the person.
    void Start(const std::string& scope, Reply<IdentityTokens> reply);
    /// Nobody waits for the person any more, and there will be no answer.
    void Cancel();

private:
    IdentityProvider provider;
    OpenPage openPage;
    engine::Loop waiting;
    int turn = 0; ///< answers to earlier ones are not given
};

} // namespace backend
