#include "cloud/auth/BrowserAuth.h"

#include "cloud/auth/IdentitySettings.h"
#include "engine/host/Desktop.h"

namespace cloud {

void BrowserAuth::Init() {
    browser = std::make_unique<backend::BrowserSignIn>(IdentitySettings()[ProviderId()], engine::OpenAddress);
}

void BrowserAuth::SignIn(const std::optional<std::string>&, const std::optional<std::string>&,
                         engine::Callback<> onStart) {
    onSignInStart = std::move(onStart);
    browser->Start(Scope(), {this, &BrowserAuth::OnAuthenticationFinished});
}

void BrowserAuth::SignOut() {
    Auth::SignOut();
    Cancel();
}

} // namespace cloud
