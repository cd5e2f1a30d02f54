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

/// Signs people in and out, and knows who is signed in. How they signed in is kept in the persisted user; everything
/// else is asked of the service each time. Main thread only.
///
/// A sign-in raises OnAuthStart, then OnAuthComplete; the application's data is loaded after that, and its outcome
/// comes as ApplicationSignals' AuthCompleted or AuthFailed. OnAuthFail may come at any point before.
class AuthManager : public framework::InitialazableSingletonBehaviour<AuthManager> {
public:
    engine::Event<> OnAuthStart; ///< an identity provider or the service is being asked
    engine::Event<> OnAuthComplete; ///< the service has a valid user
    engine::Event<> OnAuthFail; ///< a sign-in failed, or the service has no valid user
    engine::Event<AuthManager&> OnSignIn; ///< at the end of SignIn: the outcome comes later
    engine::Event<AuthManager&> OnSignUp;
    engine::Event<AuthManager&> OnSignOut;
    engine::Event<> OnRegistrationEnded; ///< an account was created; its address is still to be confirmed

    /// Connects to the service, which soon tells who is still signed in: OnAuthComplete or OnAuthFail.
    void InitialSignIn();

    /// An e-mail account counts once its address is confirmed.
    bool signedIn() const;
    records::AuthType AuthType() const; ///< NONE without a user at the service
    void SetAuthType(records::AuthType type); ///< saved at once
    std::string UserId() const; ///< empty without a user

    /// Keeps the user on this phone. Without room there, for this run only: a sign-in still comes to its end.
    static void SaveUser(const records::User& user);

    /// E-mail and password are for EMAIL only. Throws for NONE.
    void SignIn(records::AuthType type, const std::optional<std::string>& email = {},
                const std::optional<std::string>& password = {});
    /// The person has turned to something else: a browser that still asks them has no effect any more.
    void CallOffSignIn();
    /// Only EMAIL registers; every other kind throws.
    void SignUp(records::AuthType type, const std::string& name, const std::string& email, const std::string& password);
    void SignOut();

    /// Called by the ways to sign in. Nobody stays signed in at the service, except for the end of a registration.
    void AuthFail();
    void AuthComplete() { OnAuthComplete.Raise(); }

    /// Takes over name and e-mail from the service. `onChange` only when something changed, or if forced.
    void StartSyncUserBackendProfile(engine::Callback<> onChange, engine::Callback<> onFail, bool forceInvokeOnChange);

    using Failed = engine::Callback<const std::string&>; ///< with the reason, for the person

    /// Name and photo go to the service; then the whole record is saved here.
    void StartUpdateUserBackendProfile(const records::User& user, engine::Callback<> onUpdateComplete,
                                       Failed onUpdateFail);
    /// Asks for a mail with which the password can be changed.
    void StartRestorePassword(const std::string& emailAddress, engine::Callback<> onComplete, Failed onFaulted);
    bool HasMailServer() const; ///< otherwise that mail stays on this computer

protected:
    void Init() override;
    void Destroy() override;

private:
    void StopBrowsers();
    void AuthStateChanged();
    void TellWhoIsSignedIn();
    IAuthentication* WayOf(records::AuthType type) const;

    bool isSigningIn = false; ///< meanwhile, the news that nobody is signed in comes from before
    engine::Ref<EmailAuth> emailAuth;
    engine::Ref<GoogleAuth> googleAuth;
    engine::Ref<FacebookAuth> facebookAuth;
    engine::Ref<AppleAuth> appleAuth;
    engine::Ref<LocalAuth> localAuth;
    std::shared_ptr<IServiceAuthProvider> authProvider;

    BOOST_DESCRIBE_CLASS(AuthManager, (Component), (), (), ())
};

} // namespace cloud
