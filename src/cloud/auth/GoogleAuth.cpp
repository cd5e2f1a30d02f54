#include "cloud/auth/GoogleAuth.h"

#include "engine/core/Log.h"
#include "framework/ApplicationReports.h"

namespace cloud {

using engine::Log::Error;

void GoogleAuth::OnAuthenticationFinished(const backend::Error& error, const backend::IdentityTokens& tokens) {
    if (error) {
        Error("[GoogleAuth] Exeption while GoogleAuthentication or canceled, task.Exception: '" + error.message + "'.");
        return Fail(error);
    }
    if (tokens.email.empty())
        Error("[GoogleAuth] OnGoogleAuthenticationFinished()");
    if (tokens.idToken.empty())
        return Fail({backend::ErrorCode::InvalidIdentity, "the provider returned no identity token"});
    onSignInStart();
    SignIntoGoogleBackendWithAccessToken(tokens.idToken, tokens.accessToken, LoginType::SignIn);
    framework::ApplicationReports::AnalyticsLogLogEvent("login", {{"method", "google"}});
}

} // namespace cloud
