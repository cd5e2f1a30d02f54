#pragma once

#include "engine/core/Callback.h"

namespace cloud {

/// Loads persisted data, content and cloud caches, at start-up and after a sign-in.
class IAppDataLoader {
public:
    virtual ~IAppDataLoader() = default;

    /// Calls exactly one of the callbacks per attempt. If the loader itself offers a retry after a failure,
    /// `onLoadComplete` may still follow.
    virtual void LoadAppData(engine::Callback<> onLoadComplete, engine::Callback<> onSomeFail) = 0;

    /// Set at the end of the application's start-up; null before.
    static inline IAppDataLoader* Current = nullptr;
};

} // namespace cloud
