#pragma once

#include "backend/IAccounts.h"
#include "cloud/auth/IAuthentication.h"
#include "engine/core/Worker.h"
#include "engine/scene/Component.h"
#include "records/ErrorBackendSDKModule.h"

#include <cstdint>

namespace cloud {

enum class LoginType : uint8_t { SignIn = 0, SignUp = 1 };

/// Base class of the sign-in methods that authenticate with the service. Passes it the credential, then loads the
/// application's data.
class Auth : public engine::Component, public IAuthentication {
public:
    void Initialize(std::shared_ptr<IServiceAuthProvider> provider) override;
    /// Throws by default, because identity providers create their accounts themselves.
    void SignUp(const std::string& userName, const std::string& email, const std::string& password) override;
    void SignOut() override;
    void OnDestroyed() override { authProvider = nullptr; }

    /// If a user is signed in, also saves them as the application's user.
    bool OnUserStateChanged() override;

protected:
    virtual void Init() = 0;

    void SignIntoBackendWithCreditial(const backend::Credential& credential, LoginType type);
    /// Leaves the identity provider's own sign-in to `authProvider`.
    void SignIntoBackendWithProvider(const std::string& providerId, LoginType type);
    void SignIntoAppleBackendWithAccessToken(const std::string& idToken, LoginType type);
    void SignIntoFacebookBackendWithAccessToken(const std::string& accessToken, LoginType type);
    void SignIntoGoogleBackendWithAccessToken(const std::string& idToken, const std::string& accessToken,
                                              LoginType type);

    /// Shows the error to the user, and logs it with `what` as its subject.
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
