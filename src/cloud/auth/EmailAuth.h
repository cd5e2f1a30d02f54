#pragma once

#include "cloud/auth/Auth.h"

namespace cloud {

/// Accounts with an e-mail address and a password.
class EmailAuth : public Auth {
public:
    void SignIn(const std::optional<std::string>& email, const std::optional<std::string>& password,
                engine::Callback<> onSignInStart) override;
    void SignUp(const std::string& userName, const std::string& email, const std::string& password) override;

    /// True until the confirmation e-mail and the profile update of a new account are done. The account is then signed
    /// out.
    bool IsRegistering() const { return registration != nullptr; }
    /// Call before a sign-in, so that the end of a pending registration doesn't sign out that user.
    void LeaveRegistration() { registration = nullptr; }

protected:
    void Init() override {}

private:
    /// If the e-mail address isn't confirmed, shows an error, signs out and returns false.
    bool CheckEmailVerification();
    void EmailVerification(engine::Callback<> onEnd);
    void UpdateProfile(const std::string& name, const std::string& photoUri, engine::Callback<> onEnd);
    void OnSignedIn(const std::string& email, const std::string& password, const engine::TaskEnd& end);
    void OnSignedUp(const std::string& userName, const engine::TaskEnd& end);

    std::shared_ptr<int> registration; ///< number of unfinished steps; null if no registration is running

    BOOST_DESCRIBE_CLASS(EmailAuth, (Auth), (), (), ())
};

} // namespace cloud
