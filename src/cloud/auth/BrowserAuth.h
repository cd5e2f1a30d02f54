#pragma once

#include "backend/identity_providers/BrowserSignIn.h"
#include "cloud/auth/Auth.h"

namespace cloud {

/// Base class of the sign-in methods that open the sign-in page of an external identity provider in the browser.
class BrowserAuth : public Auth {
public:
    void SignIn(const std::optional<std::string>& email, const std::optional<std::string>& password,
                engine::Callback<> onSignInStart) override;
    void SignOut() override;
    /// Cancels a pending sign-in. Its browser page may stay open.
    void Cancel() { browser->Cancel(); }

protected:
    virtual const char* ProviderId() const = 0;
    virtual const char* Scope() const = 0;
    virtual void OnAuthenticationFinished(const backend::Error& error, const backend::IdentityTokens& tokens) = 0;
    void Init() override;
    void Fail(const backend::Error& error); ///< ends the sign-in, and shows the error unless the user has cancelled

    engine::Callback<> onSignInStart;

private:
    std::unique_ptr<backend::BrowserSignIn> browser;

    BOOST_DESCRIBE_CLASS(BrowserAuth, (Auth), (), (), ())
};

} // namespace cloud
