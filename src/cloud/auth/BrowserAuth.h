#pragma once

#include "backend/BrowserSignIn.h"
#include "cloud/auth/Auth.h"

namespace cloud {

/// Base of the ways to sign in that ask an outside identity provider, in the phone's browser.
class BrowserAuth : public Auth {
public:
    void SignIn(const std::optional<std::string>& email, const std::optional<std::string>& password,
                engine::Callback<> onSignInStart) override;
    void SignOut() override;
    /// The person has chosen another way.
    void Cancel() { browser->Cancel(); }

protected:
    virtual const char* ProviderId() const = 0;
    virtual const char* Scope() const = 0;
    virtual void OnAuthenticationFinished(const backend::Error& error, const backend::IdentityTokens& tokens) = 0;
    void Init() override;
    void Fail(const backend::Error& error); ///< tells the person why, unless they called it off themselves

    engine::Callback<> onSignInStart;

private:
    std::unique_ptr<backend::BrowserSignIn> browser;

    BOOST_DESCRIBE_CLASS(BrowserAuth, (Auth), (), (), ())
};

} // namespace cloud
