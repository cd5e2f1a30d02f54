#pragma once

#include "engine/core/Event.h"

namespace framework {

/// Data that is kept in memory, such as the user's statistics. A DataCacheLoadSequence can load it again.
class IDataLoadSequenceItem {
public:
    virtual ~IDataLoadSequenceItem() = default;

    /// Reloads the data, then raises one of the two events below on the main thread, possibly during this call.
    virtual void ReloadToCache() = 0;
    engine::Event<> ReloadToCacheOnCompleted;
    engine::Event<> ReloadToCacheOnFaulted;
};

/// Loads data by calling `loadAction`, which must call InvokeCompleted() or InvokeFaulted() when it is done.
class DynamicDataLoadSequenceItem : public IDataLoadSequenceItem {
public:
    using UnSignAction = engine::Callback<DynamicDataLoadSequenceItem&>;

    DynamicDataLoadSequenceItem() = default;
    DynamicDataLoadSequenceItem(engine::Callback<> loadAction, UnSignAction unSignAction)
        : loadAction(std::move(loadAction)), unSignAction(std::move(unSignAction)) {}

    void ReloadToCache() override { loadAction(); }
    void InvokeCompleted() { ReloadToCacheOnCompleted.Raise(); }
    void InvokeFaulted() { ReloadToCacheOnFaulted.Raise(); }
    void UnSing() { unSignAction(*this); }

private:
    engine::Callback<> loadAction;
    UnSignAction unSignAction;
};

} // namespace framework
