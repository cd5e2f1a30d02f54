#include "cloud/auth/FacebookAuth.h"

#include "engine/core/Log.h"
#include "framework/ApplicationReports.h"

namespace cloud {

using engine::Log::Info;

void FacebookAuth::SignIn(const std::optional<std::string>& email, const std::optional<std::string>& password,
                          engine::Callback<> onStart) {
    if (IsFacebookAuthEnable)
        BrowserAuth::SignIn(email, password, std::move(onStart));
}

void FacebookAuth::OnAuthenticationFinished(const backend::Error& error, const backend::IdentityTokens& tokens) {
    Info("[FacebookAuth] the browser sign-in has ended");
    if (error || tokens.idToken.empty()) {
        Info("[FacebookAuth] FacebookAuthentication cancelled. " + error.message);
        return Fail(
            error ? error
                  : backend::Error{backend::ErrorCode::InvalidIdentity, "the provider returned no identity token"});
    }
    onSignInStart();
    SignIntoFacebookBackendWithAccessToken(tokens.idToken, LoginType::SignIn);
    framework::ApplicationReports::AnalyticsLogLogEvent("login", {{"method", "facebook"}});
}

} // namespace cloud
