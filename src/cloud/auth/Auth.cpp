#include "cloud/auth/Auth.h"

#include "cloud/auth/AuthManager.h"
#include "cloud/auth/IServiceAuthProvider.h"
#include "cloud/auth/NonceGenerator.h"
#include "cloud/auth/SignInOutcome.h"
#include "engine/scene/ComponentType.h"
#include "framework/ApplicationSignals.h"
#include "framework/texts/SDKErrorMessage.h"

namespace cloud {

using engine::Log::Error;
using engine::Log::Info;
using framework::ApplicationSignals;

void Auth::Initialize(std::shared_ptr<IServiceAuthProvider> provider) {
    authProvider = std::move(provider);
    Init();
}

void Auth::SignUp(const std::string&, const std::string&, const std::string&) {
    throw std::logic_error("[" + GetType().name + "][SignUp()] not implemented");
}

void Auth::SignOut() {
    if (authProvider)
        authProvider->SignOut();
}

bool Auth::OnUserStateChanged() {
    if (!authProvider || !authProvider->ServiceUserExists())
        Error("[Auth][OnUserStateChanged()] no user is signed in to the backend");
    if (!AuthManager::Instance()->signedIn())
        return false;
    Info("[Auth][OnUserStateChanged()] Signed in UserId: '" + authProvider->ServiceUserId() + "'");
    AuthManager::SaveUser(authProvider->GetUserFromServiceUser());
    return true;
}

void Auth::SignIntoBackendWithCreditial(const backend::Credential& credential, LoginType type) {
    loginType = type;
    const IServiceAuthProvider::SignInDone done(this, [this](const engine::TaskResult& result, bool hasUser) {
        if (result.outcome == engine::TaskOutcome::Finished && !hasUser) {
            Error("[Auth] current user is null!");
            AuthManager::Instance()->AuthFail();
            return AnnounceAuthFailed();
        }
        CheckSignInTaskResult(result);
    });
    authProvider->SignInWithCredentialAsync(credential, done);
}

void Auth::SignIntoBackendWithProvider(const std::string& providerId, LoginType type) {
    loginType = type;
    authProvider->SignInWithProviderAsync(providerId, {this, &Auth::CheckSignInTaskResult});
}

void Auth::SignIntoAppleBackendWithAccessToken(const std::string& idToken, LoginType type) {
    SignIntoBackendWithCreditial(
        {.providerId = backend::ProviderId::apple, .idToken = idToken, .rawNonce = NonceGenerator::Generate()}, type);
}

void Auth::SignIntoFacebookBackendWithAccessToken(const std::string& accessToken, LoginType type) {
    SignIntoBackendWithCreditial({.providerId = backend::ProviderId::facebook, .accessToken = accessToken}, type);
}

void Auth::SignIntoGoogleBackendWithAccessToken(const std::string& idToken, const std::string& accessToken,
                                                LoginType type) {
    SignIntoBackendWithCreditial(
        {.providerId = backend::ProviderId::google, .idToken = idToken, .accessToken = accessToken}, type);
}

void Auth::CheckSignInTaskResult(const engine::TaskResult& result) {
    if (result.outcome != engine::TaskOutcome::Finished) {
        ReportFailure(result, records::ErrorBackendSDKModule::AuthLogin, "[Auth][signInWithoutAnything] SignIn");
        return AuthManager::Instance()->AuthFail();
    }
    Info("[Auth][signInWithoutAnything] afterLogin AddJob");
    engine::Post([finish = engine::Callback<>(this, &Auth::FinishSignIn)] { finish(); });
}

void Auth::FinishSignIn() {
    if (loginType == LoginType::SignUp) {
        Info("[Auth][signInWithoutAnything] RS_LoginButtonPressed dispatch");
        return ApplicationSignals::Instance().AuthFailed.Raise();
    }
    // OnUserStateChanged() returns false if the user was signed out in the meantime, for example because another
    // sign-in failed. That sign-in has already reported the failure.
    if (!OnUserStateChanged())
        return;
    Info("[Auth][signInWithoutAnything] Load app data");
    LoadAppDataAfterSignIn();
}

void Auth::ReportFailure(const engine::TaskResult& result, records::ErrorBackendSDKModule module,
                         const std::string& what) {
    ShowError(framework::SDKErrorMessage::GetBackendErrorMessage(result.error, module));
    if (result.outcome == engine::TaskOutcome::Cancelled)
        Error(what + " was canceled.");
    else
        Error(what + " encountered an error: " + engine::ErrorText(result.error));
}

void Auth::ShowError(const std::string& text) {
    ApplicationSignals::Instance().ShowMessage.Raise(framework::ToastMsgType::Error, text);
}

} // namespace cloud
