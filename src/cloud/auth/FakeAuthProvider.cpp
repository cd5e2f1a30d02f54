#include "cloud/auth/FakeAuthProvider.h"

#include "cloud/PersistentDataManager.h"
#include "engine/core/Log.h"

namespace cloud {

namespace {

void LogCall(const std::string& operation) {
    engine::Log::Info("[FakeAuthProvider][" + operation + "]");
}

void Succeed(const IServiceAuthProvider::Done& done) {
    engine::Post([done] { done({}); });
}

} // namespace

records::User FakeAuthProvider::GetUserFromServiceUser() const {
    LogCall("GetUserFromServiceUser");
    return {.id = serviceUserId,
            .name = serviceUserName,
            .email = serviceUserEmail,
            .login = "",
            .photoURL = photoUri,
            .authSystem = records::AuthType::LOCAL};
}

void FakeAuthProvider::SignServiceAuth() {
    LogCall("SignServiceAuth");
}

void FakeAuthProvider::UnSignServiceAuth() {
    LogCall("UnSignServiceAuth");
}

void FakeAuthProvider::SignOut() {
    LogCall("SignOut");
}

void FakeAuthProvider::SendEmailVerificationAsync(Done done) {
    LogCall("SendEmailVerificationAsync");
    Succeed(done);
}

void FakeAuthProvider::SendPasswordResetEmailAsync(const std::string&, Done done) {
    LogCall("SendPasswordResetEmailAsync");
    Succeed(done);
}

void FakeAuthProvider::SyncUserProfileAsync(Done done) {
    LogCall("SyncUserProfileAsync");
    auto* manager = PersistentDataManager::Instance();
    if (const auto* saved = manager ? manager->UserData() : nullptr) {
        const records::User user = saved->User();
        serviceUserId = user.id;
        serviceUserName = user.name;
        serviceUserEmail = user.email;
        photoUri = user.photoURL;
    }
    Succeed(done);
}

void FakeAuthProvider::UpdateCurrentUserProfileAsync(const std::string& displayName, const std::string& photo,
                                                     Done done) {
    LogCall("UpdateCurrentUserProfileAsync");
    serviceUserName = displayName;
    photoUri = photo;
    Succeed(done);
}

void FakeAuthProvider::SignInWithEmailPasswordAsync(const std::string& email, const std::string&, Done done) {
    LogCall("SignInWithEmailPasswordAsync");
    serviceUserEmail = email;
    Succeed(done);
}

void FakeAuthProvider::SignInWithCredentialAsync(const backend::Credential&, SignInDone done) {
    LogCall("SignInWithCredentialAsync");
    engine::Post([done] { done({}, true); });
}

void FakeAuthProvider::SignInWithProviderAsync(const std::string&, Done done) {
    LogCall("SignInWithProviderAsync");
    Succeed(done);
}

void FakeAuthProvider::SignUpWithEmailPasswordAsync(const std::string& email, const std::string&, Done done) {
    LogCall("SignUpWithEmailPasswordAsync");
    serviceUserEmail = email;
    Succeed(done);
}

} // namespace cloud
