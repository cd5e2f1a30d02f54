#include "cloud/data/RemoteConfigManager.h"

#include "backend/interfaces/Backend.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/core/SetSubscribed.h"
#include "engine/core/Worker.h"

#include <map>

namespace cloud {

using backend::Backend;

namespace {

void LogConfigInfo(const std::string& text) {
    engine::Log::Info("[RemoteConfigManager]" + text);
}

void LogConfigFault(const std::string& operation, const std::string& message) {
    engine::Log::Error("[RemoteConfigManager]" + operation + " task.IsFaulted, error: '" + message + "'.");
}

} // namespace

RemoteConfigManager::RemoteConfigManager() {
    WriteDefault();
}

template <class Visit>
void RemoteConfigManager::ForEach(Visit visit) {
    visit(sorelWhiteList);
    visit(searchBlockList);
    visit(trainingLockList);
    visit(mathConfigOverrides);
    visit(eegCalibrationOverrides);
}

bool RemoteConfigManager::AllCacheLoaded() const {
    return SorelWhiteListCacheLoaded() && SearchBlockListCacheLoaded() && TrainingLockListCacheLoaded() &&
           MathConfigOverridesCacheLoaded() && EegCalibrationOverridesCacheLoaded();
}

void RemoteConfigManager::ResetCache() {
    ForEach([](auto& setting) { setting.cache.Clear(); });
}

void RemoteConfigManager::WriteDefault() {
    std::map<std::string, std::string> defaults;
    ForEach([&](auto& setting) {
        defaults[setting.key] = engine::ToJson(setting.defaultValue);
        setting.cache.SetDirty(true);
    });
    auto done = [this](const backend::Error& error) {
        if (!error)
            return WriteDefaultOnCompleted.Raise();
        LogConfigFault("[WriteDefault]", error.message);
        WriteDefaultOnFaulted.Raise();
    };
    Backend::Get().settings->SetDefaults(defaults, {this, done});
}

void RemoteConfigManager::FetchAll() {
    bool isAllowed = allowedFetchCount > 0;
    if (!isAllowed)
        LogConfigInfo("[FetchAll] allowedFetchCount <= 0, skip fetching");
    if (AllCacheLoaded())
        LogConfigInfo("[FetchAll] already updated, load from cache");
    if (!isAllowed || AllCacheLoaded())
        return FetchAllOnCompleted.Raise();

    --allowedFetchCount;
    if (fetchCompleted && !activateCompleted)
        return Activate();
    auto done = [this](const backend::Error& error) {
        if (!error && Backend::Get().settings->LastFetchSucceeded()) {
            fetchCompleted = true;
            return Activate();
        }
        if (error)
            LogConfigFault("[FetchAll]", error.message);
        else
            LogConfigInfo("[FetchAll] Last fetch status not ok!");
        FetchAllOnFaulted.Raise();
    };
    Backend::Get().settings->Fetch({this, done});
}

void RemoteConfigManager::Activate() {
    auto done = [this](const backend::Error& error) {
        if (error) {
            LogConfigFault("[ActivateFetched]", error.message);
            return FetchAllOnFaulted.Raise();
        }
        activateCompleted = true;
        FetchAllOnCompleted.Raise();
    };
    Backend::Get().settings->Activate({this, done});
}

template <class T>
void RemoteConfigManager::Read(Setting<T>& setting) {
    // Copy the events, so that handlers added during the read aren't called.
    const engine::Event<const T&> completed = setting.completed;
    const engine::Event<> faulted = setting.faulted;
    if (!setting.cache.IsDirty()) {
        LogConfigInfo("[ReadData] T already updated, load from cache");
        return completed.Raise(setting.cache.Data());
    }
    struct Result {
        std::string text;
        T value{};
    };
    auto result = std::make_shared<Result>();
    auto read = [result, settings = Backend::Get().settings, key = setting.key](std::stop_token) {
        result->text = settings->Text(key);
        if (!result->text.empty())
            result->value = engine::ParseJson<T>(result->text);
    };
    engine::Callback<const engine::TaskResult&> onParsed(this, [=, this, &setting](const engine::TaskResult& end) {
        if (end.error) {
            // If the same text fails to parse a second time, use the default. Otherwise, an invalid setting would make
            // every retry fail.
            bool again = std::exchange(setting.lastInvalidText, result->text) == result->text;
            LogConfigFault("[ReadData] T", engine::ErrorText(end.error));
            if (!again)
                return faulted.Raise();
            result->value = setting.defaultValue;
        }
        setting.cache.ReSave(result->value);
        completed.Raise(result->value);
    });
    engine::StartTask({}, read, onParsed);
}

void RemoteConfigManager::ReadEegCalibrationOverrides() {
    eegCalibrationOverrides.cache.ReSave(eegCalibrationOverrides.defaultValue);
    ReadEegCalibrationOverridesOnCompleted.Raise(EegCalibrationOverrides());
}

void RemoteConfigManager::SetReloadResultSubscribed(bool subscribed) {
    using engine::SetSubscribed;
    isReloading = subscribed;
    ForEach([&](auto& setting) {
        SetSubscribed(setting.cache.OnReSave, {this, &RemoteConfigManager::OnReloadToCacheComplete}, subscribed);
        SetSubscribed(setting.faulted, {this, &RemoteConfigManager::OnCacheReloadFail}, subscribed);
    });
    SetSubscribed(FetchAllOnCompleted, {this, &RemoteConfigManager::ReadAll}, subscribed);
    SetSubscribed(FetchAllOnFaulted, {this, &RemoteConfigManager::OnFetchFailed}, subscribed);
}

void RemoteConfigManager::ReloadToCache() {
    ResetCache();
    LogConfigInfo(" ReloadToCache()");
    SetReloadResultSubscribed(true);
    FetchAll();
}

void RemoteConfigManager::ReadAll() {
    ReadSorelWhiteList();
    ReadSearchBlockList();
    ReadTrainingLockList();
    ReadMathConfigOverrides();
    ReadEegCalibrationOverrides();
}

/// Reads the lists of permitted and blocked sensors from the last successful fetch. Sets the other settings to their
/// defaults, and marks them as out of date.
void RemoteConfigManager::OnFetchFailed() {
    SetReloadResultSubscribed(false);
    ReadSorelWhiteList();
    ReadSearchBlockList();
    auto useDefault = [](auto& setting) {
        setting.cache.ReSave(setting.defaultValue);
        setting.cache.SetDirty(true);
    };
    useDefault(trainingLockList);
    useDefault(mathConfigOverrides);
    useDefault(eegCalibrationOverrides);
    LogConfigInfo(" FetchToCacheReadFail()");
    ReloadToCacheOnFaulted.Raise();
}

void RemoteConfigManager::OnReloadToCacheComplete() {
    if (!AllCacheLoaded())
        return LogConfigInfo("[OnReloadToCacheComplete] wait");
    SetReloadResultSubscribed(false);
    LogConfigInfo(" OnReloadToCacheComplete()");
    ReloadToCacheOnCompleted.Raise();
}

/// Called when a setting can't be read during a reload. Reports only the first failure, and ignores later calls.
/// Unsubscribing doesn't prevent these calls, because each read copies the list of handlers when it starts.
void RemoteConfigManager::OnCacheReloadFail() {
    if (!isReloading)
        return;
    SetReloadResultSubscribed(false);
    LogConfigInfo(" OnCacheReloadFail()");
    ReloadToCacheOnFaulted.Raise();
}

} // namespace cloud
