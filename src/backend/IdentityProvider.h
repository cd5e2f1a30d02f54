#pragma once

#include "backend/IAccounts.h"
#include "engine/core/Json.h"

#include <stop_token>
#include <string>

namespace backend {

/// An outside provider of identities, by the OpenID Connect standard.
struct IdentityProvider {
    std::string issuer; ///< its address; everything else is asked there
    std::string clientId; ///< this application, as the provider knows it
    std::string clientSecret{}; ///< empty where the provider wants none
    std::string tokenAddress{}; ///< where the provider doesn't tell it

    bool IsConfigured() const { return !issuer.empty() && !clientId.empty(); }
};

/// Somebody whom a provider vouches for.
struct Identity {
    std::string subject; ///< who they are at the provider, for ever
    bool isEmailVerified = false;
    ProviderRecord person;
};

/// What the provider says about itself: the addresses for signing in. Waits for the network; throws Failure.
engine::Json FindProvider(const IdentityProvider& provider, std::stop_token stop = {});

/// Reads an identity token, after checking its signature, issuer, audience, expiry and, if one is given, its nonce.
/// `about` is what FindProvider has told. Waits for the network; throws Failure.
Identity CheckIdentityToken(const IdentityProvider& provider, const engine::Json& about, const std::string& token,
                            const std::string& nonce = "", std::stop_token stop = {});

} // namespace backend
