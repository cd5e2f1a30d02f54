#pragma once

#include "engine/core/Event.h"
#include "framework/InitialazableSingletonBehaviour.h"
#include "records/User.h"

#include <memory>
#include <optional>
#include <string>

namespace cloud {

class AppleAuth;
class EmailAuth;
class FacebookAuth;
class GoogleAuth;
class IAuthentication;
class IServiceAuthProvider;
class LocalAuth;

/// Signs users in and out, and provides the current user. The sign-in method is saved with the user's data; everything
/// else is requested from the backend each time. Main thread only.
///
/// A sign-in raises OnAuthStart before it contacts the backend. It ends with OnAuthComplete or OnAuthFail. After a
/// successful sign-in, the application's data is loaded. ApplicationSignals then raises AuthCompleted, or AuthFailed if
/// loading has failed.
class AuthManager : public framework::InitialazableSingletonBehaviour<AuthManager> {
public:
    engine::Event<> OnAuthStart; ///< raised before the backend is contacted
    engine::Event<> OnAuthComplete; ///< raised when the backend reports a signed-in user
    engine::Event<> OnAuthFail; ///< raised when a sign-in fails, or when the backend reports that no user is signed in
    engine::Event<AuthManager&> OnSignIn; ///< raised by SignIn(), before the result is known
    engine::Event<AuthManager&> OnSignUp;
    engine::Event<AuthManager&> OnSignOut;
    engine::Event<> OnAccountCreated; ///< raised after an account is created, before its e-mail address is confirmed

    /// Connects to the backend, which then reports whether a user is still signed in. Raises OnAuthComplete or
    /// OnAuthFail.
    void InitialSignIn();

    /// Returns true if a user is signed in. Returns false for an e-mail account whose address isn't confirmed.
    bool signedIn() const;
    records::AuthType AuthType() const; ///< NONE if no user is signed in to the backend
    void SetAuthType(records::AuthType type); ///< saves the type at once
    std::string UserId() const; ///< empty if no user is signed in

    /// Saves the user locally. Logs a write error instead of throwing, so that a sign-in can still complete.
    static void SaveUser(const records::User& user);

    /// Starts a sign-in. `email` and `password` are used for EMAIL only. Throws if `type` is NONE.
    void SignIn(records::AuthType type, const std::optional<std::string>& email = {},
                const std::optional<std::string>& password = {});
    /// Cancels a pending sign-in. An open browser page then has no effect.
    void CancelSignIn();
    /// Creates an account. Throws if `type` isn't EMAIL.
    void SignUp(records::AuthType type, const std::string& name, const std::string& email, const std::string& password);
    void SignOut();

    /// Ends a failed sign-in. Also signs out of the backend, except while a new account is being registered.
    void AuthFail();
    void AuthComplete() { OnAuthComplete.Raise(); }

    /// Copies the user's name and e-mail address from the backend to the locally saved user. Calls `onChange` only if
    /// one of them has changed or `forceInvokeOnChange` is true.
    void StartSyncUserBackendProfile(engine::Callback<> onChange, engine::Callback<> onFail, bool forceInvokeOnChange);

    using Failed = engine::Callback<const std::string&>; ///< receives an error message for the user

    /// Sends the name and photo to the backend, then saves `user` locally.
    void StartUpdateUserBackendProfile(const records::User& user, engine::Callback<> onUpdateComplete,
                                       Failed onUpdateFail);
    /// Requests a password reset e-mail.
    void StartRestorePassword(const std::string& emailAddress, engine::Callback<> onComplete, Failed onFaulted);
    bool HasMailServer() const; ///< if false, e-mails are stored on this computer instead of being sent

protected:
    void Init() override;
    void Destroy() override;

private:
    void CancelBrowserSignIns();
    void AuthStateChanged();
    void CompleteOrFailAuth();
    IAuthentication* AuthenticationFor(records::AuthType type) const;

    /// True during a sign-in. If the backend then reports that no user is signed in, the report is ignored, because it
    /// is older than the sign-in.
    bool isSigningIn = false;
    engine::Ref<EmailAuth> emailAuth;
    engine::Ref<GoogleAuth> googleAuth;
    engine::Ref<FacebookAuth> facebookAuth;
    engine::Ref<AppleAuth> appleAuth;
    engine::Ref<LocalAuth> localAuth;
    std::shared_ptr<IServiceAuthProvider> authProvider;

    BOOST_DESCRIBE_CLASS(AuthManager, (Component), (), (), ())
};

} // namespace cloud
