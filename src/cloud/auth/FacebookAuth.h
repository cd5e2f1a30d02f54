#pragma once

#include "cloud/auth/BrowserAuth.h"

namespace cloud {

/// The service takes what Facebook issues for a person. Without an identity token among it, nobody could tell who they
/// are.
class FacebookAuth : public BrowserAuth {
public:
    static inline bool IsFacebookAuthEnable = true; ///< follows the rules of the person's region

    /// Does nothing while it isn't enabled.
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
