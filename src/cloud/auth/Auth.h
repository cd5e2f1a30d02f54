#pragma once

#include "backend/IAccounts.h"
#include "cloud/auth/IAuthentication.h"
#include "engine/core/Worker.h"
#include "engine/scene/Component.h"
#include "records/ErrorBackendSDKModule.h"

#include <cstdint>

namespace cloud {

enum class LoginType : uint8_t { SignIn = 0, SignUp = 1 };

/// Base of the ways to sign in that end at the service: it takes the identity provider's credential there, and on
/// success loads the application's data.
class Auth : public engine::Component, public IAuthentication {
public:
    void Initialize(std::shared_ptr<IServiceAuthProvider> provider) override;
    /// Accounts are made elsewhere.
    void SignUp(const std::string& userName, const std::string& email, const std::string& password) override;
    void SignOut() override;
    void OnDestroyed() override { authProvider = nullptr; }

    /// Also saves them as the application's user.
    bool OnUserStateChanged() override;

protected:
    virtual void Init() = 0;

    void SignIntoBackendWithCreditial(const backend::Credential& credential, LoginType type);
    /// The service itself asks the provider of that id.
    void SignIntoBackendWithProvider(const std::string& providerId, LoginType type);
    void SignIntoAppleBackendWithAccessToken(const std::string& idToken, LoginType type);
    void SignIntoFacebookBackendWithAccessToken(const std::string& accessToken, LoginType type);
    void SignIntoGoogleBackendWithAccessToken(const std::string& idToken, const std::string& accessToken,
                                              LoginType type);

    /// Tells the person and the log; `what` goes before "was canceled." or "encountered an error: ".
    static void ReportFailure(const engine::TaskEnd& end, records::ErrorBackendSDKModule module,
                              const std::string& what);
    static void ShowError(const std::string& text);

    std::shared_ptr<IServiceAuthProvider> authProvider;

private:
    void CheckSignInTaskResult(const engine::TaskEnd& end);
    void FinishSignIn();

    LoginType loginType = LoginType::SignIn;

    BOOST_DESCRIBE_CLASS(Auth, (Component), (), (), ())
};

} // namespace cloud
