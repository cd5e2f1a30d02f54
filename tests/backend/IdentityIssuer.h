#pragma once

#include "backend/identity_providers/IdentityProvider.h"
#include "backend/identity_providers/Jose.h"
#include "engine/core/Json.h"
#include "engine/net/LoopbackServer.h"
#include "engine/net/WebRequest.h"

/// Simulates an identity provider on this machine, and a user who signs in there with a browser.
class IdentityIssuer {
public:
    /// A key pair with which an issuer signs tokens.
    struct Key {
        explicit Key(const char* algorithm);
        std::string Public() const;
        std::string Sign(const engine::Json& claims) const;

        backend::JoseValue key;
    };

    IdentityIssuer();

    engine::Json Claims() const;
    /// Simulates a browser whose user agrees to the sign-in. It first sends a forged redirect, which the application
    /// must ignore.
    void Agree(const std::string& url);
    void Decline(const std::string& url);

    Key key{"RS256"};
    std::string nonce;
    bool issuesIdToken = true;
    bool hasTokenEndpoint = true;
    bool isInMaintenance = false; ///< answers every request with a web page
    std::string secret; ///< client secret that the application must send; if empty, it must send none
    backend::IdentityProvider provider;
    std::vector<engine::WebRequest> visits;

private:
    void Serve(int connection);
    bool IsOurs(const std::string& form) const;
    void Return(const std::string& url, const std::string& answer);

    LoopbackServer issuer;
};
