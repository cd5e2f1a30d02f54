#pragma once

#include "backend/IdentityProvider.h"
#include "backend/Jose.h"
#include "engine/core/Json.h"
#include "engine/net/LoopbackServer.h"
#include "engine/net/WebRequest.h"

/// An identity provider on this machine, and a person who comes to it with their browser.
class IdentityIssuer {
public:
    /// With which an issuer signs.
    struct Key {
        explicit Key(const char* algorithm);
        std::string Public() const;
        std::string Sign(const engine::Json& claims) const;

        backend::JoseValue key;
    };

    IdentityIssuer();

    engine::Json Claims() const;
    /// The person's browser: someone else's page first, then the way back.
    void Agree(const std::string& address);
    void Decline(const std::string& address);

    Key key{"RS256"};
    std::string nonce;
    bool issuesIdToken = true;
    bool tellsTokenAddress = true;
    std::string secret; ///< wanted from the application; empty: none, and not even an empty one
    backend::IdentityProvider provider;
    std::vector<engine::WebRequest> visits;

private:
    void Serve(int connection);
    bool IsOurs(const std::string& form) const;
    void Return(const std::string& address, const std::string& answer);

    LoopbackServer issuer;
};
