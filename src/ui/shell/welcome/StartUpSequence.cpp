#include "ui/shell/welcome/StartUpSequence.h"

#include "backend/interfaces/Backend.h"
#include "cloud/auth/AuthManager.h"
#include "cloud/content/ContentDataManager.h"
#include "engine/core/Files.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/host/Phone.h"
#include "framework/ApplicationSignals.h"
#include "startup/ApplicationInstance.h"
#include "training/DeviceManager.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

using cloud::AuthManager;
using cloud::ContentDataManager;
using engine::Log::Info;
using framework::ApplicationSignals;
using startup::ApplicationInstance;
using training::DeviceManager;

void StartUpSequence::Begin() {
    stage = Stage::Loading;
    isBuiltInContentTried = isContentLoaded = hasSignInEnded = false;
    StartRoutine(AskForPermissions());
}

engine::Routine StartUpSequence::AskForPermissions() {
    co_await engine::Seconds(0.1);
    if (DeviceManager::Instance()->NeedBluetoothPermission()) {
        Info("[WelcomeScreen][RequireBluetoothPermissions]");
        DeviceManager::Instance()->RequireBluetoothPermission();
    }
    co_await engine::EndOfFrame();
    if (DeviceManager::Instance()->NeedLocationForDevices()) {
        Info("[WelcomeScreen][RequireLocationPermissions]");
        AskUser(&StartUpSequence::AskForLocationPermission);
        co_await engine::Until([this] { return !isDialogOpen; });
    }
    co_await engine::Seconds(1);
    AskUser(&StartUpSequence::AskToSwitchLocationOn);
    co_await engine::Until([this] { return !isDialogOpen; });
    CheckStorage();
}

void StartUpSequence::AskUser(void (StartUpSequence::*ask)(engine::Callback<>)) {
    isDialogOpen = true;
    (this->*ask)({this, [](StartUpSequence* self) { self->isDialogOpen = false; }});
}

void StartUpSequence::AskForLocationPermission(engine::Callback<> onAnswer) {
    DeviceManager::Instance()->RequireLocationPermissionWithDialog(onAnswer, onAnswer);
}

void StartUpSequence::AskToSwitchLocationOn(engine::Callback<> onAnswer) {
    DeviceManager::Instance()->EnableLocationWithDialog(onAnswer, onAnswer);
}

/// Checks that the database can be used. Without a database, the backend can't find or create accounts.
void StartUpSequence::CheckStorage() {
    const backend::Done found(this, [](StartUpSequence* self, const backend::Error& error) {
        if (!error)
            return self->OnStorageReady();
        const engine::Callback<> again(self, &StartUpSequence::CheckStorage);
        if (engine::IsFull(engine::DataFolder()))
            return self->StartRepeatAttemptIfNeed(again, "error_content_no_room", GetString("text_no_room"));
        const auto text = [] { return engine::Format(GetString("text_no_storage"), engine::DataFolder().string()); };
        self->StartRepeatAttemptIfNeed(again, "title_no_storage", text);
    });
    backend::Backend::Get().dependencies->CheckAndFix(found);
}

void StartUpSequence::OnStorageReady() {
    ApplicationInstance::Instance()->LoadPersistentData({this, &StartUpSequence::OnPersistentDataLoadEnd});
}

void StartUpSequence::OnPersistentDataLoadEnd() {
    ContentDataManager::GetMinClientVersion({this, &StartUpSequence::CheckMinClientVersion});
}

/// Stops the startup if this version of the application is too old. Continues if the minimum version is unknown.
void StartUpSequence::CheckMinClientVersion(const std::optional<engine::Version>& minClientVersion) {
    const std::string& own = engine::Phone::Get().applicationVersion;
    if (!minClientVersion)
        engine::Log::Error("[WelcomScreen][CheckMinClientVersion()] rawData == null.");
    else
        Info("[WelcomScreen][CheckMinClientVersion()] Application.version: '" + own +
             "' minClientVer (from server): '" + minClientVersion->Text() + "'.");
    if (!minClientVersion || engine::Version::Parse(own) >= minClientVersion)
        return SignIn();
    stage = Stage::Outdated;
    ToastDialog::Instance()->ShowClientNeedUpdate();
}

void StartUpSequence::SignIn() {
    auto& accounts = *AuthManager::Instance();
    accounts.OnAuthComplete.AddUnique({this, &StartUpSequence::OnAuthComplete});
    accounts.OnAuthFail.AddUnique({this, &StartUpSequence::OnAuthFail});
    accounts.InitialSignIn();
    LoadContentData();
}

void StartUpSequence::OnAuthComplete() {
    Info("[WelcomScreen] OnAuthComplete");
    OnSignInEnded();
}

void StartUpSequence::OnAuthFail() {
    Info("[WelcomScreen] OnAuthFail");
    OnSignInEnded();
}

void StartUpSequence::OnSignInEnded() {
    auto& accounts = *AuthManager::Instance();
    accounts.OnAuthComplete.Remove({this, &StartUpSequence::OnAuthComplete});
    accounts.OnAuthFail.Remove({this, &StartUpSequence::OnAuthFail});
    hasSignInEnded = true;
    LoadContentData();
}

void StartUpSequence::LoadContentData() {
    ++contentLoadAttempt;
    UnsubscribeFromContentLoad();
    SubscribeToContentLoad();
    ContentDataManager::Instance()->InitialLoading();
}

void StartUpSequence::SubscribeToContentLoad() {
    auto& content = *ContentDataManager::Instance();
    content.OnContentLoadComplete.AddUnique({this, &StartUpSequence::OnContentLoadComplete});
    content.OnContentLoadFail.AddUnique({this, &StartUpSequence::OnContentLoadFail});
    ApplicationSignals::Instance().SubscribeToastProgress.Raise();
}

void StartUpSequence::UnsubscribeFromContentLoad() {
    auto& content = *ContentDataManager::Instance();
    content.OnContentLoadComplete.Remove({this, &StartUpSequence::OnContentLoadComplete});
    content.OnContentLoadFail.Remove({this, &StartUpSequence::OnContentLoadFail});
    ApplicationSignals::Instance().UnsubscribeToastProgress.Raise();
}

void StartUpSequence::OnContentLoadComplete() {
    UnsubscribeFromContentLoad();
    if (isBuiltInContentTried && !isContentLoaded) {
        Info("[WelcomeScreen][OnContentLoadComplete] BuiltIn loaded. Need try load from remote");
        isContentLoaded = true;
        return LoadContentData();
    }
    isContentLoaded = true;
    LoadBackendData();
}

/// If no content is loaded yet, loads the built-in content, but only once. Otherwise, asks the user to try again.
void StartUpSequence::OnContentLoadFail(const cloud::ContentLoadError& error) {
    UnsubscribeFromContentLoad();
    ToastDialog::Instance()->HideMsgAndProgress();
    ToastDialog::Instance()->Show(framework::ToastMsgType::Error, GetString(error.TextKey()));
    if (isBuiltInContentTried || isContentLoaded)
        return AskToLoadAgain(error);
    isBuiltInContentTried = true;
    SubscribeToContentLoad();
    ContentDataManager::Instance()->LoadAllFromBuildIn(false);
}

void StartUpSequence::AskToLoadAgain(const cloud::ContentLoadError& error) {
    using Cause = cloud::ContentLoadError::Cause;
    const auto again = UnlessReloaded(&StartUpSequence::LoadContentData);
    if (error.cause == Cause::Connection)
        return StartRepeatAttemptIfNeed(again);
    StartRepeatAttemptIfNeed(
        again, error.TextKey(),
        GetString(error.cause == Cause::Content ? "text_content_damaged" : "text_content_no_room"));
}

void StartUpSequence::LoadBackendData() {
    const auto next = UnlessReloaded(&StartUpSequence::EndLoadBackendData);
    const ApplicationInstance::RepeatAttempt repeat(
        this, [begun = contentLoadAttempt](StartUpSequence* self, engine::Callback<> accept, engine::Callback<>) {
            if (begun == self->contentLoadAttempt)
                self->StartRepeatAttemptIfNeed(accept);
        });
    ApplicationInstance::Instance()->LoadBackendData(next, next, repeat);
}

void StartUpSequence::EndLoadBackendData() {
    auto& accounts = *AuthManager::Instance();
    if (!accounts.signedIn()) {
        Info("[WelcomScreen] Not signed in, so the profile isn't synchronised");
        return OnAppLoaded();
    }
    accounts.StartSyncUserBackendProfile(UnlessReloaded(&StartUpSequence::OnAppLoaded),
                                         UnlessReloaded(&StartUpSequence::OnSyncProfileFail), true);
}

void StartUpSequence::OnSyncProfileFail() {
    StartRepeatAttemptIfNeed(UnlessReloaded(&StartUpSequence::EndLoadBackendData));
}

/// Ends the startup, but only if it is already known whether a user is signed in. Without this check, a slow backend
/// would make signed-in users see the sign-in screen.
void StartUpSequence::OnAppLoaded() {
    if (!hasSignInEnded)
        return;
    Info("[WelcomScreen] OnAppLoaded");
    DeviceManager::Instance()->EnableBluetoothIfNeed();
    stage = Stage::Ready;
}

void StartUpSequence::StartRepeatAttemptIfNeed(engine::Callback<> accept, const char* titleKey,
                                               const widgets::LocalizedText& text) {
    const engine::Callback<> again([accept] {
        Info("[WelcomeScreen][StartRepeatAttempt] accept repeat attempt");
        accept();
    });
    PopupDialog::Instance()->ShowOneButtonsDialog(GetString(titleKey), text, GetString("btn_try_again"), again,
                                                  {.crossBtnEnabled = false});
}

engine::Callback<> StartUpSequence::UnlessReloaded(void (StartUpSequence::*step)()) {
    return {this, [step, begun = contentLoadAttempt](StartUpSequence* self) {
                if (begun == self->contentLoadAttempt)
                    (self->*step)();
            }};
}

} // namespace ui::shell
