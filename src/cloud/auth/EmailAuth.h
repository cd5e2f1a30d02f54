#pragma once

#include "cloud/auth/Auth.h"

namespace cloud {

/// Registers and signs in users with an e-mail address and a password.
class EmailAuth : public Auth {
public:
    void SignIn(const std::optional<std::string>& email, const std::optional<std::string>& password,
                engine::Callback<> onSignInStart) override;
    void SignUp(const std::string& userName, const std::string& email, const std::string& password) override;

    /// Returns true while a new account is being registered: until its confirmation e-mail is sent and its profile is
    /// updated. The user is then signed out, because the e-mail address isn't confirmed yet.
    bool IsRegistering() const { return registration != nullptr; }
    /// Prevents a pending registration from signing the user out when it ends. Call this before a sign-in, so that the
    /// user stays signed in.
    void IgnoreRegistrationEnd() { registration = nullptr; }

protected:
    void Init() override {}

private:
    /// Returns true if the user's e-mail address is confirmed. Otherwise shows an error and signs out.
    bool CheckEmailVerification();
    void EmailVerification(engine::Callback<> onEnd);
    void UpdateProfile(const std::string& name, const std::string& photoUri, engine::Callback<> onEnd);
    void OnPasswordSignInEnded(const std::string& email, const std::string& password, const engine::TaskResult& result);
    void OnSignUpEnded(const std::string& userName, const engine::TaskResult& result);

    std::shared_ptr<int> registration; ///< number of unfinished steps; null if no registration is running

    BOOST_DESCRIBE_CLASS(EmailAuth, (Auth), (), (), ())
};

} // namespace cloud
