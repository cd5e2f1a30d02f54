#pragma once

#include "cloud/auth/Auth.h"

namespace cloud {

/// Result of a sign-in with AppleAuth: the user's identity, or an error.
struct AppleUserInfo {
    std::string userId;
    std::string email;
    std::string displayName;
    std::string idToken;
    std::string error;
};

/// This sign-in method isn't supported on this platform, so SignIn() does nothing.
class AppleAuth : public Auth {
public:
    static bool IsAppleAuthEnable() { return false; }
    static inline bool IsAppleAuthForceDisabled = false; ///< set by RegionRestrictionsController
    static inline AppleUserInfo appleUserInfo;

    void SignIn(const std::optional<std::string>& email, const std::optional<std::string>& password,
                engine::Callback<> onSignInStart) override;

    void OnLogin(const AppleUserInfo& args);

protected:
    void Init() override {}

private:
    engine::Callback<> onSignInStart;

    BOOST_DESCRIBE_CLASS(AppleAuth, (Auth), (), (), ())
};

} // namespace cloud
