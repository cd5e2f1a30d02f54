#include "cloud/auth/EmailAuth.h"

#include "cloud/auth/AuthManager.h"
#include "cloud/auth/IServiceAuthProvider.h"
#include "framework/ApplicationReports.h"
#include "framework/ApplicationSignals.h"
#include "framework/texts/GetString.h"

namespace cloud {

using engine::TaskOutcome;
using engine::TaskResult;
using engine::Log::Error;
using framework::ApplicationReports;
using records::ErrorBackendSDKModule;

void EmailAuth::SignIn(const std::optional<std::string>& email, const std::optional<std::string>& password,
                       engine::Callback<> onSignInStart) {
    if (!email || !password) {
        ShowError(framework::GetString("txt_error_empty"));
        return Error("Email or password is null.");
    }
    onSignInStart();
    const auto signedIn = [this, email, password](const TaskResult& result) {
        OnPasswordSignInEnded(*email, *password, result);
    };
    authProvider->SignInWithEmailPasswordAsync(*email, *password, {this, signedIn});
}

/// If the sign-in succeeded and the user's e-mail address is confirmed, signs in again with
/// SignIntoBackendWithCreditial(), which also loads the user's data.
void EmailAuth::OnPasswordSignInEnded(const std::string& email, const std::string& password, const TaskResult& result) {
    if (result.outcome != TaskOutcome::Finished) {
        ReportFailure(result, ErrorBackendSDKModule::AuthLogin, "SignInWithEmailAndPasswordAsync");
        return AuthManager::Instance()->AuthFail();
    }
    if (!CheckEmailVerification()) {
        Error("SignInWithEmailAndPasswordAsync encountered an error: Email not verified");
        return AuthManager::Instance()->AuthFail();
    }
    ApplicationReports::AnalyticsLogLogEvent("login", {{"method", "email"}});
    SignIntoBackendWithCreditial({backend::ProviderId::email, email, password}, LoginType::SignIn);
}

bool EmailAuth::CheckEmailVerification() {
    if (!authProvider->ServiceUserExists())
        return false;
    if (authProvider->IsServiceUserEmailVerified())
        return true;
    ShowError(framework::GetStringOr("email_not_verified", "Email not verified"));
    Error("[Auth] OnUserStateChanged error: Email not verified");
    AuthManager::Instance()->SignOut();
    return false;
}

void EmailAuth::SignUp(const std::string& userName, const std::string& email, const std::string& password) {
    registration = nullptr;
    const auto signedUp = [this, userName](const TaskResult& result) { OnSignUpEnded(userName, result); };
    authProvider->SignUpWithEmailPasswordAsync(email, password, {this, signedUp});
}

void EmailAuth::OnSignUpEnded(const std::string& userName, const TaskResult& result) {
    if (result.outcome != TaskOutcome::Finished) {
        ReportFailure(result, ErrorBackendSDKModule::AuthCreate, "CreateUserWithEmailAndPasswordAsync");
        return AuthManager::Instance()->AuthFail();
    }
    const auto steps = registration = std::make_shared<int>(2);
    const engine::Callback<> onStepEnd(this, [this, steps] {
        if (--*steps > 0 || registration != steps)
            return;
        registration = nullptr;
        authProvider->SignOut();
    });
    EmailVerification(onStepEnd);
    UpdateProfile(userName, "", onStepEnd);
    ApplicationReports::AnalyticsLogLogEvent("sign_up", {{"method", "email"}});
    AuthManager::Instance()->OnAccountCreated.Raise();
}

void EmailAuth::EmailVerification(engine::Callback<> onEnd) {
    if (!authProvider->ServiceUserExists())
        return onEnd();
    const auto sent = [onEnd](const TaskResult& result) {
        if (result.outcome == TaskOutcome::Finished) {
            framework::ApplicationSignals::Instance().ShowMessage.Raise(
                framework::ToastMsgType::Info, framework::GetString("auth_sent_verification_email"));
            engine::Log::Info("Email sent successfully.");
        } else {
            ReportFailure(result, ErrorBackendSDKModule::BaseError, "SendEmailVerificationAsync");
        }
        onEnd();
    };
    authProvider->SendEmailVerificationAsync({this, sent});
}

void EmailAuth::UpdateProfile(const std::string& name, const std::string& photoUri, engine::Callback<> onEnd) {
    if (!authProvider->ServiceUserExists())
        return onEnd();
    const auto updated = [onEnd](const TaskResult& result) {
        if (result.outcome == TaskOutcome::Finished)
            engine::Log::Info("User profile updated successfully.");
        else
            ReportFailure(result, ErrorBackendSDKModule::BaseError, "UpdateUserProfileAsync");
        onEnd();
    };
    authProvider->UpdateCurrentUserProfileAsync(name, photoUri, {this, updated});
}

} // namespace cloud
