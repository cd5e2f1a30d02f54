#pragma once

#include "cloud/auth/Auth.h"

namespace cloud {

/// Accounts with an e-mail address and a password.
class EmailAuth : public Auth {
public:
    void SignIn(const std::optional<std::string>& email, const std::optional<std::string>& password,
                engine::Callback<> onSignInStart) override;
    void SignUp(const std::string& userName, const std::string& email, const std::string& password) override;

    /// A new account stays signed in only until its mail and its name are on their way.
    bool IsRegistering() const { return registration != nullptr; }
    /// Somebody signs in meanwhile: its end must not sign them out.
    void LeaveRegistration() { registration = nullptr; }

protected:
    void Init() override {}

private:
    /// Without a confirmed address, says so and signs out.
    bool CheckEmailVerification();
    void EmailVerification(engine::Callback<> onEnd);
    void UpdateProfile(const std::string& name, const std::string& photoUri, engine::Callback<> onEnd);
    void OnSignedIn(const std::string& email, const std::string& password, const engine::TaskEnd& end);
    void OnSignedUp(const std::string& userName, const engine::TaskEnd& end);

    std::shared_ptr<int> registration; ///< how many steps are still under way; none: nobody registers

    BOOST_DESCRIBE_CLASS(EmailAuth, (Auth), (), (), ())
};

} // namespace cloud
