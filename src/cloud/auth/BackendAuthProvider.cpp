#include "cloud/auth/BackendAuthProvider.h"

#include "backend/interfaces/Backend.h"
#include "cloud/auth/BackendUserUtils.h"
#include "cloud/auth/IdentitySettings.h"
#include "cloud/auth/ServiceError.h"
#include "engine/host/Desktop.h"

namespace cloud {

namespace {

backend::Done Answer(IServiceAuthProvider::Done done) {
    return backend::Done([done](const backend::Error& error) { done(ToTaskResult(error)); });
}

} // namespace

std::optional<backend::Account> BackendAuthProvider::CurrentUser() const {
    return accounts ? accounts->CurrentUser() : std::nullopt;
}

backend::IAccounts* BackendAuthProvider::AccountsOrFail(const Done& done) const {
    if (!accounts)
        engine::Post(
            [done] { done(ToTaskResult({backend::ErrorCode::NotConfigured, "not connected to the backend"})); });
    return accounts.get();
}

records::User BackendAuthProvider::GetUserFromServiceUser() const {
    return BackendUserUtils::GetUserFromBackendUser(CurrentUser());
}

void BackendAuthProvider::SignServiceAuth() {
    UnSignServiceAuth();
    accounts = backend::Backend::Get().accounts;
    if (accounts)
        accounts->AddListener({this, &BackendAuthProvider::RaiseUserStateChanged});
}

void BackendAuthProvider::UnSignServiceAuth() {
    if (accounts)
        accounts->RemoveListener({this, &BackendAuthProvider::RaiseUserStateChanged});
}

void BackendAuthProvider::SignOut() {
    if (accounts)
        accounts->SignOut();
}

void BackendAuthProvider::SendEmailVerificationAsync(Done done) {
    if (auto* service = AccountsOrFail(done))
        service->SendVerificationMail(Answer(done));
}

void BackendAuthProvider::SendPasswordResetEmailAsync(const std::string& email, Done done) {
    if (auto* service = AccountsOrFail(done))
        service->SendPasswordResetMail(email, Answer(done));
}

void BackendAuthProvider::SyncUserProfileAsync(Done done) {
    if (auto* service = AccountsOrFail(done))
        service->Reload(Answer(done));
}

void BackendAuthProvider::UpdateCurrentUserProfileAsync(const std::string& displayName, const std::string& photoUri,
                                                        Done done) {
    if (auto* service = AccountsOrFail(done))
        service->UpdateProfile(displayName, photoUri, Answer(done));
}

void BackendAuthProvider::SignInWithEmailPasswordAsync(const std::string& email, const std::string& password,
                                                       Done done) {
    if (auto* service = AccountsOrFail(done))
        service->SignIn({backend::ProviderId::email, email, password}, Answer(done));
}

void BackendAuthProvider::SignInWithCredentialAsync(const backend::Credential& credential, SignInDone done) {
    const Done answer(this, [this, done](const engine::TaskResult& result) { done(result, ServiceUserExists()); });
    if (auto* service = AccountsOrFail(answer))
        service->SignIn(credential, Answer(answer));
}

void BackendAuthProvider::SignInWithProviderAsync(const std::string& providerId, Done done) {
    const auto finish = [this, providerId, done](const backend::Error& error, const backend::IdentityTokens& tokens) {
        if (error)
            return done(ToTaskResult(error));
        if (auto* service = AccountsOrFail(done))
            service->SignIn({.providerId = providerId, .idToken = tokens.idToken}, Answer(done));
    };
    browser = std::make_unique<backend::BrowserSignIn>(IdentitySettings()[providerId], engine::OpenUrlIfAllowed);
    browser->Start("openid email profile", {this, finish});
}

void BackendAuthProvider::SignUpWithEmailPasswordAsync(const std::string& email, const std::string& password,
                                                       Done done) {
    if (auto* service = AccountsOrFail(done))
        service->SignUp(email, password, Answer(done));
}

} // namespace cloud
