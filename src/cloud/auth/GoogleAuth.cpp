#include "cloud/auth/GoogleAuth.h"

#include "cloud/auth/AuthManager.h"
#include "cloud/auth/ServiceError.h"
#include "framework/ApplicationReports.h"
#include "framework/texts/SDKErrorMessage.h"

namespace cloud {

using engine::Log::Error;

void GoogleAuth::OnAuthenticationFinished(const backend::Error& error, const backend::IdentityTokens& tokens) {
    if (error) {
        ShowError(framework::SDKErrorMessage::GetBackendErrorMessage(ToTaskEnd(error).error,
                                                                     records::ErrorBackendSDKModule::AuthLogin));
        Error("[GoogleAuth] Exeption while GoogleAuthentication or canceled, task.Exception: '" + error.message + "'.");
        return AuthManager::Instance()->AuthFail();
    }
    if (tokens.email.empty())
        Error("[GoogleAuth] OnGoogleAuthenticationFinished()");
    if (tokens.idToken.empty()) {
        ShowError("Not found account data!");
        return AuthManager::Instance()->AuthFail();
    }
    onSignInStart();
    SignIntoGoogleBackendWithAccessToken(tokens.idToken, tokens.accessToken, LoginType::SignIn);
    framework::ApplicationReports::AnalyticsLogLogEvent("login", {{"method", "google"}});
}

} // namespace cloud
