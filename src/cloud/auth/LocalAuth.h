#pragma once

#include "cloud/auth/IAuthentication.h"
#include "engine/scene/Component.h"

namespace cloud {

/// Signs the user in without contacting the backend.
class LocalAuth : public engine::Component, public IAuthentication {
public:
    void Initialize(std::shared_ptr<IServiceAuthProvider>) override { isSignedIn = false; }
    void SignIn(const std::optional<std::string>& email, const std::optional<std::string>& password,
                engine::Callback<> onSignInStart) override;
    void SignUp(const std::string&, const std::string&, const std::string&) override {}
    void SignOut() override { isSignedIn = false; }
    bool OnUserStateChanged() override { return isSignedIn; }

private:
    bool isSignedIn = false;

    BOOST_DESCRIBE_CLASS(LocalAuth, (Component), (), (), ())
};

} // namespace cloud
