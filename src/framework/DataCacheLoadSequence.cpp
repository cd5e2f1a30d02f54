#include "framework/DataCacheLoadSequence.h"

#include "engine/core/Log.h"

namespace framework {

DataCacheLoadSequence::Ptr DataCacheLoadSequence::Create() {
    return std::make_shared<DataCacheLoadSequence>();
}

DataCacheLoadSequence::Ptr DataCacheLoadSequence::CreateForBackend(IDataLoadSequenceItem& realtimeDatabase,
                                                                   IDataLoadSequenceItem& remoteConfig) {
    return Create()->Then(realtimeDatabase, "RealtimeDatabase")->Then(remoteConfig, "RemoteConfig");
}

DataCacheLoadSequence::Ptr DataCacheLoadSequence::Then(IDataLoadSequenceItem& item, std::string logName) {
    loads.push_back({&item, std::move(logName)});
    return shared_from_this();
}

DataCacheLoadSequence::Ptr DataCacheLoadSequence::WithRepeatFailed() {
    allowRepeatFailed = true;
    return shared_from_this();
}

bool DataCacheLoadSequence::ExecuteAll() {
    const auto keep = shared_from_this(); // a handler may release the last reference to the sequence
    if (!IsLoaded()) {
        StartLoad();
        return true;
    }
    OnAllComplete.Raise();
    ResetCallbacks();
    return false;
}

void DataCacheLoadSequence::ResetCallbacks() {
    OnAllComplete.Clear();
    OnSomeFail.Clear();
    OnSomeRepeatAttempt.Clear();
}

void DataCacheLoadSequence::StartLoad() {
    if (IsLoaded())
        return;
    Log("StartLoad");
    Detach();
    auto& item = *loads[current].item;
    item.ReloadToCacheOnCompleted.Add({this, &DataCacheLoadSequence::OnLoadComplete});
    item.ReloadToCacheOnFaulted.Add({this, &DataCacheLoadSequence::OnLoadFail});
    item.ReloadToCache();
}

void DataCacheLoadSequence::OnLoadComplete() {
    Log("OnLoadComplete");
    Detach();
    ++current;
    ExecuteAll();
}

void DataCacheLoadSequence::OnLoadFail() {
    if (allowRepeatFailed)
        RepeatLoadAttempt();
    else
        FailLoad();
}

/// Asks the user whether to load the failed item again. Other code may load this item before the user decides. If it is
/// the last one, the sequence is then complete, so StartLoad() and FailLoad() check IsLoaded() first.
void DataCacheLoadSequence::RepeatLoadAttempt() {
    Log("RepeatLoadAttempt");
    OnSomeRepeatAttempt.Raise({this, &DataCacheLoadSequence::StartLoad}, {this, &DataCacheLoadSequence::FailLoad});
}

void DataCacheLoadSequence::FailLoad() {
    if (IsLoaded())
        return;
    const auto keep = shared_from_this();
    Log("FailLoad");
    Detach();
    OnSomeFail.Raise(loads[current].name);
    ResetCallbacks();
}

void DataCacheLoadSequence::Detach() {
    auto& item = *loads[current].item;
    item.ReloadToCacheOnCompleted.Remove({this, &DataCacheLoadSequence::OnLoadComplete});
    item.ReloadToCacheOnFaulted.Remove({this, &DataCacheLoadSequence::OnLoadFail});
}

void DataCacheLoadSequence::Log(const char* word) const {
    engine::Log::Info("[DataCacheLoadSequence][" + loads[current].name + "] " + word);
}

} // namespace framework
