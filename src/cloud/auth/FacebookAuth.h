#pragma once

#include "cloud/auth/BrowserAuth.h"

namespace cloud {

/// Signs in with the provider's identity token. Fails if the provider returns only an access token.
class FacebookAuth : public BrowserAuth {
public:
    static inline bool IsFacebookAuthEnable = true; ///< set by RegionRestrictionsController

    /// Starts the sign-in if IsFacebookAuthEnable is true.
    void SignIn(const std::optional<std::string>& email, const std::optional<std::string>& password,
                engine::Callback<> onSignInStart) override;

protected:
    const char* ProviderId() const override { return backend::ProviderId::facebook; }
    const char* Scope() const override { return "openid public_profile email"; }
    void OnAuthenticationFinished(const backend::Error& error, const backend::IdentityTokens& tokens) override;

private:
    BOOST_DESCRIBE_CLASS(FacebookAuth, (BrowserAuth), (), (), ())
};

} // namespace cloud
