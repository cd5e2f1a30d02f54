#pragma once

#include "backend/IAccounts.h"
#include "cloud/auth/IAuthentication.h"
#include "engine/core/Worker.h"
#include "engine/scene/Component.h"
#include "records/ErrorBackendSDKModule.h"

#include <cstdint>

namespace cloud {

enum class LoginType : uint8_t { SignIn = 0, SignUp = 1 };

/// Base class of the sign-in methods that use the service's accounts. Signs in at the service with a credential, then
/// loads the application's data.
class Auth : public engine::Component, public IAuthentication {
public:
    void Initialize(std::shared_ptr<IServiceAuthProvider> provider) override;
    /// Creates an account. By default throws, because identity providers create their accounts themselves.
    void SignUp(const std::string& userName, const std::string& email, const std::string& password) override;
    void SignOut() override;
    void OnDestroyed() override { authProvider = nullptr; }

    /// Returns true if a user is signed in, and saves them as the application's user.
    bool OnUserStateChanged() override;

protected:
    virtual void Init() = 0;

    void SignIntoBackendWithCreditial(const backend::Credential& credential, LoginType type);
    /// Signs in without a credential. `authProvider` runs the identity provider's own sign-in.
    void SignIntoBackendWithProvider(const std::string& providerId, LoginType type);
    void SignIntoAppleBackendWithAccessToken(const std::string& idToken, LoginType type);
    void SignIntoFacebookBackendWithAccessToken(const std::string& accessToken, LoginType type);
    void SignIntoGoogleBackendWithAccessToken(const std::string& idToken, const std::string& accessToken,
                                              LoginType type);

    /// Shows the error to the user and logs it. `what` names the operation that failed.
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
