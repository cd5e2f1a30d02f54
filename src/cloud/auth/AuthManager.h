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

/// Signs users in and out, and knows who is signed in. The sign-in method is stored with the persisted user; everything
/// else is queried from the service each time. Main thread only.
///
/// A sign-in raises OnAuthStart, then OnAuthComplete. After that, the application's data is loaded, which raises
/// AuthCompleted or AuthFailed of ApplicationSignals. OnAuthFail can come at any earlier point.
class AuthManager : public framework::InitialazableSingletonBehaviour<AuthManager> {
public:
    engine::Event<> OnAuthStart; ///< raised before the service is contacted
    engine::Event<> OnAuthComplete; ///< the service has a valid user
    engine::Event<> OnAuthFail; ///< a sign-in failed, or the service has no valid user
    engine::Event<AuthManager&> OnSignIn; ///< raised by SignIn(), before the result is known
    engine::Event<AuthManager&> OnSignUp;
    engine::Event<AuthManager&> OnSignOut;
    engine::Event<> OnRegistrationEnded; ///< an account was created; its e-mail address isn't confirmed yet

    /// Connects to the service, which then reports whether a user is still signed in: OnAuthComplete or OnAuthFail.
    void InitialSignIn();

    /// False for an e-mail account until its address is confirmed.
    bool signedIn() const;
    records::AuthType AuthType() const; ///< NONE without a user at the service
    void SetAuthType(records::AuthType type); ///< saved at once
    std::string UserId() const; ///< empty without a user

    /// Saves the user locally. Logs a write error instead of throwing, so that a sign-in can still complete.
    static void SaveUser(const records::User& user);

    /// `email` and `password` are used for EMAIL only. Throws for NONE.
    void SignIn(records::AuthType type, const std::optional<std::string>& email = {},
                const std::optional<std::string>& password = {});
    /// Cancels a pending sign-in. An open browser page then has no effect.
    void CallOffSignIn();
    /// Throws for every type but EMAIL.
    void SignUp(records::AuthType type, const std::string& name, const std::string& email, const std::string& password);
    void SignOut();

    /// Called by the sign-in methods. Also signs out at the service, except during a registration.
    void AuthFail();
    void AuthComplete() { OnAuthComplete.Raise(); }

    /// Updates name and e-mail from the service. Calls `onChange` only if one has changed or `forceInvokeOnChange` is
    /// set.
    void StartSyncUserBackendProfile(engine::Callback<> onChange, engine::Callback<> onFail, bool forceInvokeOnChange);

    using Failed = engine::Callback<const std::string&>; ///< with an error text for the user

    /// Sends name and photo to the service, then saves the whole record locally.
    void StartUpdateUserBackendProfile(const records::User& user, engine::Callback<> onUpdateComplete,
                                       Failed onUpdateFail);
    /// Requests an e-mail for resetting the password.
    void StartRestorePassword(const std::string& emailAddress, engine::Callback<> onComplete, Failed onFaulted);
    bool HasMailServer() const; ///< if false, e-mails aren't sent but stay on this computer

protected:
    void Init() override;
    void Destroy() override;

private:
    void StopBrowsers();
    void AuthStateChanged();
    void TellWhoIsSignedIn();
    IAuthentication* WayOf(records::AuthType type) const;

    bool isSigningIn = false; ///< while true, "no user" events are ignored, because they predate the sign-in
    engine::Ref<EmailAuth> emailAuth;
    engine::Ref<GoogleAuth> googleAuth;
    engine::Ref<FacebookAuth> facebookAuth;
    engine::Ref<AppleAuth> appleAuth;
    engine::Ref<LocalAuth> localAuth;
    std::shared_ptr<IServiceAuthProvider> authProvider;

    BOOST_DESCRIBE_CLASS(AuthManager, (Component), (), (), ())
};

} // namespace cloud
