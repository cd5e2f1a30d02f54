#pragma once

#include "framework/IDataLoadSequenceItem.h"

#include <memory>
#include <string>
#include <vector>

namespace framework {

/// Loads caches one after the other and reports one outcome: all of them, or the first that failed. Then its events are
/// empty, and it is done with. The items outlive it.
class DataCacheLoadSequence : public engine::Tracked, public std::enable_shared_from_this<DataCacheLoadSequence> {
public:
    using Ptr = std::shared_ptr<DataCacheLoadSequence>;
    /// Asks whether to try again; whoever is asked runs accept or cancel.
    using RepeatFailedAttempt = engine::Callback<engine::Callback<>, engine::Callback<>>;

    static Ptr Create();
    /// The user's database, then the remote configuration.
    static Ptr CreateForBackend(IDataLoadSequenceItem& realtimeDatabase, IDataLoadSequenceItem& remoteConfig);

    Ptr Then(IDataLoadSequenceItem& item, std::string logName);
    /// A failure asks OnSomeRepeatAttempt first. Without a handler there, the sequence waits.
    Ptr WithRepeatFailed();
    /// False when there was nothing to load.
    bool ExecuteAll();
    void ResetCallbacks();

    engine::Event<> OnAllComplete;
    engine::Event<std::string> OnSomeFail; ///< with the item's name
    engine::Event<engine::Callback<>, engine::Callback<>> OnSomeRepeatAttempt; ///< accept, cancel

private:
    /// Also while the user is still being asked: someone else may have loaded the last cache anew.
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
