#pragma once

#include "engine/core/Event.h"

namespace framework {

/// A cache that can be loaded anew as one step of a DataCacheLoadSequence.
class IDataLoadSequenceItem {
public:
    virtual ~IDataLoadSequenceItem() = default;

    /// Ends with exactly one of the two events, on the main thread, perhaps within this call.
    virtual void ReloadToCache() = 0;
    engine::Event<> ReloadToCacheOnCompleted;
    engine::Event<> ReloadToCacheOnFaulted;
};

/// A step made of a callback; whoever owns it reports the outcome.
class DynamicDataLoadSequenceItem : public IDataLoadSequenceItem {
public:
    using UnSign = engine::Callback<DynamicDataLoadSequenceItem&>;

    DynamicDataLoadSequenceItem() = default;
    DynamicDataLoadSequenceItem(engine::Callback<> loadAction, UnSign unSignAction)
        : loadAction(std::move(loadAction)), unSignAction(std::move(unSignAction)) {}

    void ReloadToCache() override { loadAction(); }
    void InvokeCompleted() { ReloadToCacheOnCompleted.Raise(); }
    void InvokeFaulted() { ReloadToCacheOnFaulted.Raise(); }
    void UnSing() { unSignAction(*this); }

private:
    engine::Callback<> loadAction;
    UnSign unSignAction;
};

} // namespace framework
