#include "cloud/auth/AuthManager.h"

#include "backend/interfaces/Backend.h"
#include "cloud/auth/AppleAuth.h"
#include "cloud/auth/BackendAuthProvider.h"
#include "cloud/auth/BackendUserUtils.h"
#include "cloud/auth/EmailAuth.h"
#include "cloud/auth/FacebookAuth.h"
#include "cloud/auth/GoogleAuth.h"
#include "cloud/auth/LocalAuth.h"
#include "cloud/PersistentDataManager.h"
#include "engine/core/EnumNames.h"
#include "engine/scene/Object.h"
#include "framework/texts/SDKErrorMessage.h"

namespace cloud {

using engine::TaskOutcome;
using engine::TaskResult;
using engine::Log::Error;
using engine::Log::Info;
using Kind = records::AuthType;

namespace {

/// Returns the locally saved user data, or null if it isn't loaded yet.
records::UserPersistentData* SavedUser() {
    auto* manager = PersistentDataManager::Instance();
    return manager ? manager->UserData() : nullptr;
}

std::string ErrorMessageOf(const TaskResult& result) {
    return framework::SDKErrorMessage::GetBackendErrorMessage(result.error, records::ErrorBackendSDKModule::BaseError);
}

/// Copies `fresh` to `saved` and returns true, unless `fresh` is empty or both are equal.
bool UpdateIfChanged(const char* what, std::string& saved, const std::string& fresh) {
    if (fresh.empty() || fresh == saved)
        return false;
    Info(std::string("[AuthManager] ") + what + " changed from '" + BackendUserUtils::Mask(saved) + "' to '" +
         BackendUserUtils::Mask(fresh) + "'");
    saved = fresh;
    return true;
}

} // namespace

void AuthManager::Init() {
    auto& object = GetObject();
    appleAuth = &object.Add<AppleAuth>();
    facebookAuth = &object.Add<FacebookAuth>();
    googleAuth = &object.Add<GoogleAuth>();
    emailAuth = &object.Add<EmailAuth>();
    localAuth = &object.Add<LocalAuth>();
    authProvider = std::make_shared<BackendAuthProvider>();
    for (const Kind type : {Kind::APPLE, Kind::FACEBOOK, Kind::GOOGLE, Kind::EMAIL, Kind::LOCAL})
        AuthenticationFor(type)->Initialize(authProvider);
}

void AuthManager::Destroy() {
    if (!authProvider)
        return;
    authProvider->ServiceUserStateChanged.Remove({this, &AuthManager::AuthStateChanged});
    authProvider->UnSignServiceAuth();
    authProvider = nullptr;
}

void AuthManager::InitialSignIn() {
    authProvider->SignServiceAuth();
    authProvider->ServiceUserStateChanged.AddUnique({this, &AuthManager::AuthStateChanged});
}

bool AuthManager::signedIn() const {
    if (!authProvider || !authProvider->ServiceUserExists())
        return false;
    // Ask the backend how the user signed in. The saved AuthType may be left over from an unfinished browser sign-in.
    const bool isByEmail = authProvider->ServiceUserProviderId() == backend::ProviderId::email;
    return AuthType() != Kind::NONE && (!isByEmail || authProvider->IsServiceUserEmailVerified());
}

Kind AuthManager::AuthType() const {
    if (!authProvider || !authProvider->ServiceAuthExists()) {
        Info("[AuthManager] AuthType: not connected to the backend");
        return Kind::NONE;
    }
    if (!authProvider->ServiceUserExists()) {
        Info("[AuthManager] AuthType: no user is signed in to the backend");
        return Kind::NONE;
    }
    const auto* saved = SavedUser();
    const Kind type = saved ? saved->User().authSystem : Kind::NONE;
    Info("[AuthManager] AuthType: '" + engine::EnumName(type) + "'.");
    return type;
}

/// Saves the user on this computer. Does nothing until PersistentDataManager has loaded the saved data. If another user
/// was saved before, also deletes that user's cached photo.
void AuthManager::SaveUser(const records::User& user) {
    auto* saved = SavedUser();
    if (!saved)
        return;
    auto* photo = PersistentDataManager::Instance()->UserPhotoCacheData();
    if (photo && saved->User().id != user.id && !photo->UserCachedPhotoBytes().empty())
        engine::RunGuarded("[AuthManager] can't delete the previous user's photo",
                           [&] { photo->SetUserCachedPhotoBytes({}); });
    engine::RunGuarded("[AuthManager] can't save the user", [&] { saved->SetUser(user); });
}

void AuthManager::SetAuthType(Kind type) {
    if (const auto* saved = SavedUser()) {
        records::User user = saved->User();
        user.authSystem = type;
        SaveUser(user);
    }
    Info("[AuthManager][AuthType-set] AuthType: '" + engine::EnumName(type) + "'.");
}

std::string AuthManager::UserId() const {
    return authProvider ? authProvider->ServiceUserId() : "";
}

void AuthManager::SignIn(Kind type, const std::optional<std::string>& email,
                         const std::optional<std::string>& password) {
    SetAuthType(type);
    if (type == Kind::NONE) {
        AuthFail();
        throw std::invalid_argument("[AuthManager][SignIn()] Try SignIn() with 'AuthType.NONE' argv!");
    }
    CancelBrowserSignIns();
    emailAuth->IgnoreRegistrationEnd();
    isSigningIn = true;
    if (auto* authentication = AuthenticationFor(type))
        authentication->SignIn(email, password, {this, [this] { OnAuthStart.Raise(); }});
    OnSignIn.Raise(*this);
}

void AuthManager::CancelSignIn() {
    if (!isSigningIn)
        return;
    CancelBrowserSignIns();
    AuthFail();
}

void AuthManager::CancelBrowserSignIns() {
    googleAuth->Cancel();
    facebookAuth->Cancel();
}

void AuthManager::SignUp(Kind type, const std::string& name, const std::string& email, const std::string& password) {
    if (type == Kind::NONE)
        throw std::invalid_argument("[AuthManager][SignUp()] Try SignUp() with 'AuthType.NONE' argv!");
    if (type != Kind::EMAIL)
        throw std::logic_error("[AuthManager][SignUp()] not implemented for " + engine::EnumName(type));
    emailAuth->SignUp(name, email, password);
    OnSignUp.Raise(*this);
}

IAuthentication* AuthManager::AuthenticationFor(Kind type) const {
    switch (type) {
    case Kind::EMAIL:
        return emailAuth.Get();
    case Kind::GOOGLE:
        return googleAuth.Get();
    case Kind::APPLE:
        return appleAuth.Get();
    case Kind::FACEBOOK:
        return facebookAuth.Get();
    case Kind::LOCAL:
        return localAuth.Get();
    default:
        return nullptr;
    }
}

/// Signs the user out of the backend, even if the saved AuthType is NONE.
void AuthManager::SignOut() {
    isSigningIn = false;
    Info("[AuthManager][SignOut()] Signed out UserId: '" + UserId() + "'.");
    const Kind type = AuthType();
    if (auto* authentication = AuthenticationFor(type))
        authentication->SignOut();
    else
        Error("[AuthManager][SignOut()] AuthType.NONE");
    if (authProvider && authProvider->ServiceUserExists())
        authProvider->SignOut();
    OnSignOut.Raise(*this);
}

/// Ends a failed sign-in, and signs the user out of the backend. Otherwise the next start of the application could open
/// this account for another user.
void AuthManager::AuthFail() {
    isSigningIn = false;
    SetAuthType(Kind::NONE);
    if (authProvider && authProvider->ServiceUserExists() && !emailAuth->IsRegistering())
        authProvider->SignOut();
    OnAuthFail.Raise();
}

void AuthManager::AuthStateChanged() {
    if (authProvider->ServiceUserExists())
        isSigningIn = false;
    if (!isSigningIn)
        CompleteOrFailAuth();
    if (const auto& reports = backend::Backend::Get().analytics)
        reports->SetCrashReportUser(UserId());
}

void AuthManager::CompleteOrFailAuth() {
    const Kind type = AuthType();
    bool isComplete = false;
    if (auto* authentication = AuthenticationFor(type))
        isComplete = authentication->OnUserStateChanged();
    else if (authProvider->ServiceUserExists())
        Error("[AuthManager][AuthStateChanged()] sign-in provider not supported: '" +
              authProvider->ServiceUserProviderId() + "'");
    isComplete ? OnAuthComplete.Raise() : AuthFail();
}

void AuthManager::StartSyncUserBackendProfile(engine::Callback<> onChange, engine::Callback<> onFail,
                                              bool forceInvokeOnChange) {
    const auto synced = [this, onChange, onFail, forceInvokeOnChange](const TaskResult& result) {
        const auto* saved = SavedUser();
        if (result.outcome != TaskOutcome::Finished || !saved) {
            Error("[AuthManager][SyncUserProfile] failed: " +
                  (result.error ? engine::ErrorText(result.error) : "the saved user isn't loaded"));
            return onFail();
        }
        records::User user = saved->User();
        std::string email = authProvider->ServiceUserEmail();
        if (email.empty())
            email = authProvider->GetUserFromServiceUser().email;
        const bool isNewName = UpdateIfChanged("name", user.name, authProvider->ServiceUserName());
        const bool isNewEmail = UpdateIfChanged("email", user.email, email);
        if (isNewName || isNewEmail)
            SaveUser(user);
        if (isNewName || isNewEmail || forceInvokeOnChange)
            onChange();
    };
    authProvider->SyncUserProfileAsync({this, synced});
}

void AuthManager::StartUpdateUserBackendProfile(const records::User& user, engine::Callback<> onUpdateComplete,
                                                Failed onUpdateFail) {
    const auto updated = [user, onUpdateComplete, onUpdateFail](const TaskResult& result) {
        const auto* saved = SavedUser();
        const bool isStillThere = saved && saved->User().id == user.id;
        if (result.outcome != TaskOutcome::Finished || !isStillThere) {
            Error("[AuthManager][UpdateUserProfile] failed: " +
                  (result.error ? engine::ErrorText(result.error) : "the user has changed in the meantime"));
            return onUpdateFail(ErrorMessageOf(result));
        }
        Info("[AuthManager][UpdateUserProfile] the profile was updated");
        SaveUser(user);
        onUpdateComplete();
    };
    authProvider->UpdateCurrentUserProfileAsync(user.name, user.photoURL, {this, updated});
}

void AuthManager::StartRestorePassword(const std::string& emailAddress, engine::Callback<> onComplete,
                                       Failed onFaulted) {
    const auto sent = [onComplete, onFaulted](const TaskResult& result) {
        if (result.outcome == TaskOutcome::Finished)
            return onComplete();
        Error("[RestorePassword()] Password reset email sent failed! Exception: '" + engine::ErrorText(result.error) +
              "' InnerException: ''.");
        onFaulted(ErrorMessageOf(result));
    };
    authProvider->SendPasswordResetEmailAsync(emailAddress, {this, sent});
}

bool AuthManager::HasMailServer() const {
    return authProvider->HasMailServer();
}

} // namespace cloud
