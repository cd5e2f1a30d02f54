#include "startup/AppInitialization.h"

#include "cloud/content/ContentDataManager.h"
#include "cloud/data/RealtimeDatabaseManager.h"
#include "cloud/data/RemoteConfigManager.h"
#include "cloud/PersistentDataManager.h"
#include "engine/core/Log.h"
#include "framework/ApplicationSignals.h"
#include "framework/texts/GetString.h"

namespace startup {

using cloud::ContentDataManager;
using cloud::PersistentDataManager;
using framework::ApplicationSignals;

static void Log(const std::string& text) {
    engine::Log::Info("[AppInitialization] " + text);
}

void AppInitialization::LoadAllAppData(Done onComplete, Done onFail, RepeatAttempt repeatAttempt) {
    Start({onComplete, onFail, repeatAttempt, false, true});
    StartLoadPersistentCache();
}

void AppInitialization::LoadPersistentData(Done onEnd) {
    Start({onEnd, {}, {}, true, false});
    StartLoadPersistentCache();
}

void AppInitialization::LoadContentData(Done onComplete, Done onFail, RepeatAttempt repeatAttempt) {
    Start({onComplete, onFail, repeatAttempt, true, false});
    StartLoadContentData();
}

void AppInitialization::LoadBackendData(Done onComplete, Done onFail, RepeatAttempt repeatAttempt) {
    Start({onComplete, onFail, repeatAttempt, true, false});
    StartLoadBackendData();
}

void AppInitialization::Start(Plan next) {
    plan = std::move(next);
    if (plan.repeatAttempt)
        Log("Call with repeatAttempt");
}

void AppInitialization::Complete() {
    std::exchange(plan.onComplete, {})();
}

void AppInitialization::Fail(const char* place, const char* textKey) {
    plan.onFail();
    auto& signals = ApplicationSignals::Instance();
    signals.ToastHideMsgAndProgress.Raise();
    signals.ToastOnNetworkFailover.Raise(framework::GetString(textKey),
                                         "[AppInitialization][" + std::string(place) + "()] OnNetworkFailover",
                                         {this, &AppInitialization::RetryContentLoadIfNeed});
}

void AppInitialization::RetryContentLoadIfNeed() {
    if (plan.retryAfterFail)
        StartLoadContentData();
}

void AppInitialization::StartLoadPersistentCache() {
    Log("StartLoadPersistentCache");
    auto& manager = *PersistentDataManager::Instance();
    manager.OnPersistentDataLoaded.AddUnique({this, &AppInitialization::OnPersistentDataLoaded});
    manager.LoadDataAsync();
}

void AppInitialization::OnPersistentDataLoaded() {
    PersistentDataManager::Instance()->OnPersistentDataLoaded.Remove(
        {this, &AppInitialization::OnPersistentDataLoaded});
    if (!plan.endAfterPersistentData)
        return StartLoadContentData();
    UnsubscribeFromContentLoad();
    Complete();
}

void AppInitialization::StartLoadContentData() {
    Log("StartLoadContentData");
    UnsubscribeFromContentLoad();
    auto& manager = *ContentDataManager::Instance();
    manager.OnContentLoadComplete.Add({this, &AppInitialization::OnContentLoadComplete});
    manager.OnContentLoadFail.Add({this, &AppInitialization::OnContentLoadFail});
    ApplicationSignals::Instance().SubscribeToastProgress.Raise();
    manager.InitialLoading();
}

void AppInitialization::UnsubscribeFromContentLoad() {
    if (auto* manager = ContentDataManager::Instance()) {
        manager->OnContentLoadComplete.Remove({this, &AppInitialization::OnContentLoadComplete});
        manager->OnContentLoadFail.Remove({this, &AppInitialization::OnContentLoadFail});
    }
    ApplicationSignals::Instance().UnsubscribeToastProgress.Raise();
}

void AppInitialization::OnContentLoadComplete() {
    Log("OnContentLoadComplete");
    UnsubscribeFromContentLoad();
    StartLoadBackendData();
}

void AppInitialization::OnContentLoadFail(const cloud::ContentLoadError& error) {
    UnsubscribeFromContentLoad();
    const Done giveUp(
        this, [textKey = error.TextKey()](AppInitialization* self) { self->Fail("OnContentLoadFail", textKey); });
    if (plan.repeatAttempt)
        plan.repeatAttempt({this, &AppInitialization::StartLoadContentData}, giveUp);
    else
        giveUp();
}

void AppInitialization::StartLoadBackendData() {
    Log("StartLoadBackendData");
    DetachLoadSequence();
    loadSequence = framework::DataCacheLoadSequence::CreateForBackend(cloud::RealtimeDatabaseManager::Instance(),
                                                                      cloud::RemoteConfigManager::Instance());
    if (plan.repeatAttempt)
        loadSequence->WithRepeatFailed();
    loadSequence->OnAllComplete.Add({this, &AppInitialization::OnBackendLoadComplete});
    loadSequence->OnSomeFail.Add({this, &AppInitialization::OnReloadToCacheFail});
    loadSequence->OnSomeRepeatAttempt.Add({this, &AppInitialization::OnBackendRetryFailedAttempt});
    loadSequence->ExecuteAll();
}

/// Ignores the results of a load sequence that is still running.
void AppInitialization::DetachLoadSequence() {
    if (auto sequence = std::exchange(loadSequence, nullptr))
        sequence->ResetCallbacks();
}

void AppInitialization::OnBackendLoadComplete() {
    DetachLoadSequence();
    Complete();
}

void AppInitialization::OnReloadToCacheFail(std::string) {
    DetachLoadSequence();
    Fail("OnReloadToCacheFail");
}

void AppInitialization::OnBackendRetryFailedAttempt(Done accept, Done cancel) {
    plan.repeatAttempt ? plan.repeatAttempt(accept, cancel) : cancel();
}

} // namespace startup
