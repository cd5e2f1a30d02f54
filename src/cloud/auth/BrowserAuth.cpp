#include "cloud/auth/BrowserAuth.h"

#include "cloud/auth/AuthManager.h"
#include "cloud/auth/IdentitySettings.h"
#include "cloud/auth/ServiceError.h"
#include "engine/host/Desktop.h"
#include "framework/texts/SDKErrorMessage.h"

namespace cloud {

void BrowserAuth::Init() {
    browser = std::make_unique<backend::BrowserSignIn>(IdentitySettings()[ProviderId()], engine::OpenUrlIfAllowed);
}

void BrowserAuth::SignIn(const std::optional<std::string>&, const std::optional<std::string>&,
                         engine::Callback<> onStart) {
    onSignInStart = std::move(onStart);
    browser->Start(Scope(), {this, &BrowserAuth::OnAuthenticationFinished});
}

void BrowserAuth::Fail(const backend::Error& error) {
    if (error.code != backend::ErrorCode::Cancelled)
        ShowError(framework::SDKErrorMessage::GetBackendErrorMessage(ToTaskResult(error).error,
                                                                     records::ErrorBackendSDKModule::AuthLogin));
    AuthManager::Instance()->AuthFail();
}

void BrowserAuth::SignOut() {
    Auth::SignOut();
    Cancel();
}

} // namespace cloud
