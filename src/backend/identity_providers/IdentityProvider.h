#pragma once

#include "backend/interfaces/IAccounts.h"
#include "engine/core/Json.h"

#include <stop_token>
#include <string>

namespace backend {

/// An identity provider that supports OpenID Connect.
struct IdentityProvider {
    std::string issuer; ///< base URL from which the provider's discovery document is downloaded
    std::string clientId; ///< id of this application at the provider
    std::string clientSecret{}; ///< empty if the provider requires none
    std::string tokenUrl{}; ///< only used if the provider's discovery document has none

    bool IsConfigured() const { return !issuer.empty() && !clientId.empty(); }
};

/// A user authenticated by an identity provider.
struct Identity {
    std::string subject; ///< the user's permanent id at the provider
    bool isEmailVerified = false;
    ProviderProfile profile;
};

/// Returns the OpenID Connect document that contains the provider's URLs for signing in. Blocks until the download
/// ends, and throws Failure if it fails.
engine::Json DownloadDiscoveryDocument(const IdentityProvider& provider, std::stop_token stop = {});

/// Checks an identity token's signature, issuer, audience and expiry, and returns its user. Also checks the nonce if
/// `nonce` isn't empty. `discovery` is the result of DownloadDiscoveryDocument(). Blocks, because it downloads the
/// provider's keys. Throws Failure if the token is invalid.
Identity CheckIdentityToken(const IdentityProvider& provider, const engine::Json& discovery, const std::string& token,
                            const std::string& nonce = "", std::stop_token stop = {});

} // namespace backend
