#pragma once

#include "framework/IDataLoadSequenceItem.h"

#include <memory>
#include <string>
#include <vector>

namespace framework {

/// Loads caches one after the other. Raises OnAllComplete at the end, or OnSomeFail at the first failure. Then removes
/// all handlers, so a sequence can be used only once. The caches must outlive the sequence.
class DataCacheLoadSequence : public engine::LifetimeTracked,
                              public std::enable_shared_from_this<DataCacheLoadSequence> {
public:
    using Ptr = std::shared_ptr<DataCacheLoadSequence>;
    /// Handler that asks the user whether to retry. It must call its first argument to retry, or its second one to
    /// cancel.
    using RepeatFailedAttempt = engine::Callback<engine::Callback<>, engine::Callback<>>;

    static Ptr Create();
    /// Creates a sequence that loads the user's database, then the remote configuration.
    static Ptr CreateForBackend(IDataLoadSequenceItem& realtimeDatabase, IDataLoadSequenceItem& remoteConfig);

    Ptr Then(IDataLoadSequenceItem& item, std::string logName);
    /// Lets the user retry failed items: if an item fails, the sequence raises OnSomeRepeatAttempt and waits for the
    /// decision. If this event has no handler, the sequence waits forever.
    Ptr WithRepeatFailed();
    /// Loads all items. Returns false if there is nothing to load.
    bool ExecuteAll();
    void ResetCallbacks();

    engine::Event<> OnAllComplete;
    engine::Event<std::string> OnSomeFail; ///< passes the name of the item that failed
    /// Raised when an item has failed, if WithRepeatFailed() was called. Passes a callback to retry, and one to cancel.
    engine::Event<engine::Callback<>, engine::Callback<>> OnSomeRepeatAttempt;

private:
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
