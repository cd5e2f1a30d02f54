#include "cloud/auth/LocalAuth.h"

#include "cloud/auth/SignInOutcome.h"
#include "engine/core/Log.h"

namespace cloud {

void LocalAuth::SignIn(const std::optional<std::string>&, const std::optional<std::string>&,
                       engine::Callback<> onSignInStart) {
    isSignedIn = true;
    onSignInStart();
    engine::Log::Info("[LocalAuth][SignIn] afterLogin AddJob");
    engine::Post([] {
        engine::Log::Info("[LocalAuth][SignIn] Load app data");
        LoadAppDataAfterSignIn();
    });
}

} // namespace cloud
