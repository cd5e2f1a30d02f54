#include "cloud/auth/AppleAuth.h"

#include "cloud/auth/BackendUserUtils.h"
#include "engine/core/Log.h"
#include "framework/ApplicationReports.h"

namespace cloud {

void AppleAuth::SignIn(const std::optional<std::string>&, const std::optional<std::string>&,
                       engine::Callback<> onStart) {
    if (IsAppleAuthEnable())
        onSignInStart = std::move(onStart);
}

void AppleAuth::OnLogin(const AppleUserInfo& args) {
    if (!args.error.empty())
        return engine::Log::Error("[AppleAuth][OnLogin()] Errors occurred: " + args.error);
    onSignInStart();
    engine::Log::Info("[AppleAuth][OnLogin()] name: '" + BackendUserUtils::Mask(args.displayName) + "', email: '" +
                      BackendUserUtils::Mask(args.email) + "', user id: '" + args.userId + "'.");
    appleUserInfo = args;
    SignIntoAppleBackendWithAccessToken(args.idToken, LoginType::SignIn);
    framework::ApplicationReports::AnalyticsLogLogEvent("login", {{"method", "apple"}});
}

} // namespace cloud
