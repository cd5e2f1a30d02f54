#pragma once

#include "backend/interfaces/IAccounts.h"
#include "cloud/auth/IAuthentication.h"
#include "engine/core/Worker.h"
#include "engine/scene/Component.h"
#include "records/ErrorBackendSDKModule.h"

#include <cstdint>

namespace cloud {

enum class LoginType : uint8_t { SignIn = 0, SignUp = 1 };

/// Base class of the sign-in methods that use the backend's accounts. Signs in to the backend with a credential, then
/// loads the application's data.
class Auth : public engine::Component, public IAuthentication {
public:
    void Initialize(std::shared_ptr<IServiceAuthProvider> provider) override;
    /// Always throws, because identity providers create their accounts themselves. Derived classes that can create an
    /// account override this function.
    void SignUp(const std::string& userName, const std::string& email, const std::string& password) override;
    void SignOut() override;
    void OnDestroyed() override { authProvider = nullptr; }

    /// Saves the signed-in user's name and other account data on this computer. Returns false if no user is signed in.
    bool OnUserStateChanged() override;

protected:
    virtual void Init() = 0;

    void SignIntoBackendWithCreditial(const backend::Credential& credential, LoginType type);
    /// Opens the identity provider's sign-in page in the browser, then signs in to the backend with the token that the
    /// provider returns.
    void SignIntoBackendWithProvider(const std::string& providerId, LoginType type);
    void SignIntoAppleBackendWithAccessToken(const std::string& idToken, LoginType type);
    void SignIntoFacebookBackendWithAccessToken(const std::string& accessToken, LoginType type);
    void SignIntoGoogleBackendWithAccessToken(const std::string& idToken, const std::string& accessToken,
                                              LoginType type);

    /// Shows the error to the user and logs it. `what` names the operation that failed.
    static void ReportFailure(const engine::TaskResult& result, records::ErrorBackendSDKModule module,
                              const std::string& what);
    static void ShowError(const std::string& text);

    std::shared_ptr<IServiceAuthProvider> authProvider;

private:
    void CheckSignInTaskResult(const engine::TaskResult& result);
    void FinishSignIn();

    LoginType loginType = LoginType::SignIn;

    BOOST_DESCRIBE_CLASS(Auth, (Component), (), (), ())
};

} // namespace cloud
