#pragma once

#include "cloud/auth/BrowserAuth.h"

namespace cloud {

/// Uses the browser to sign the user in with a Google account.
class GoogleAuth : public BrowserAuth {
protected:
    const char* ProviderId() const override { return backend::ProviderId::google; }
    const char* Scope() const override { return "openid email profile"; }
    void OnAuthenticationFinished(const backend::Error& error, const backend::IdentityTokens& tokens) override;

private:
    BOOST_DESCRIBE_CLASS(GoogleAuth, (BrowserAuth), (), (), ())
};

} // namespace cloud
