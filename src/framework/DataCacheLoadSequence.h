#pragma once

#include "framework/IDataLoadSequenceItem.h"

#include <memory>
#include <string>
#include <vector>

namespace framework {

/// Loads caches one after the other. Raises OnAllComplete, or OnSomeFail for the first failure, then clears its events.
/// Can't be reused. The items must outlive it.
class DataCacheLoadSequence : public engine::Tracked, public std::enable_shared_from_this<DataCacheLoadSequence> {
public:
    using Ptr = std::shared_ptr<DataCacheLoadSequence>;
    /// Handler that asks whether to retry. It then calls its first argument to accept or its second one to cancel.
    using RepeatFailedAttempt = engine::Callback<engine::Callback<>, engine::Callback<>>;

    static Ptr Create();
    /// Loads the user's database, then the remote configuration.
    static Ptr CreateForBackend(IDataLoadSequenceItem& realtimeDatabase, IDataLoadSequenceItem& remoteConfig);

    Ptr Then(IDataLoadSequenceItem& item, std::string logName);
    /// After a failure, raises OnSomeRepeatAttempt and waits for the decision; without a handler, it waits forever.
    Ptr WithRepeatFailed();
    /// Returns false if there was nothing to load.
    bool ExecuteAll();
    void ResetCallbacks();

    engine::Event<> OnAllComplete;
    engine::Event<std::string> OnSomeFail; ///< with the item's name
    engine::Event<engine::Callback<>, engine::Callback<>> OnSomeRepeatAttempt; ///< accept, cancel

private:
    /// Can become true while the user is still asked whether to retry, because another caller may have reloaded the
    /// last cache.
    bool IsLoaded() const { return current == loads.size(); }
    void StartLoad();
    void OnLoadComplete();
    void OnLoadFail();
    void RepeatLoadAttempt();
    void FailLoad();
    void Detach();
    void Log(const char* word) const;

    struct Load {
        IDataLoadSequenceItem* item;
        std::string name;
    };
    std::vector<Load> loads;
    size_t current = 0;
    bool allowRepeatFailed = false;
};

} // namespace framework
