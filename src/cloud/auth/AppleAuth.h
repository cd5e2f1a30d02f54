#pragma once

#include "cloud/auth/Auth.h"

namespace cloud {

/// What the phone maker's sign-in says about a person, or why it failed.
struct AppleUserInfo {
    std::string userId;
    std::string email;
    std::string displayName;
    std::string idToken;
    std::string error;
};

/// Accounts of the phone maker. There is no such phone here, so nobody can sign in this way.
class AppleAuth : public Auth {
public:
    static bool IsAppleAuthEnable() { return false; }
    static inline bool IsAppleAuthForceDisabled = false; ///< follows the rules of the person's region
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
