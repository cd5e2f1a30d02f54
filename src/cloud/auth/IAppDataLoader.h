#pragma once

#include "engine/core/Callback.h"

namespace cloud {

/// The load chain of the application's start-up, as signing in needs it: persisted data, content, cloud caches.
class IAppDataLoader {
public:
    virtual ~IAppDataLoader() = default;

    /// Exactly one of the two is called for each attempt; a retry that the loader itself offers may still complete.
    virtual void LoadAppData(engine::Callback<> onLoadComplete, engine::Callback<> onSomeFail) = 0;

    /// The application's one, set at the end of its start-up; none before.
    static inline IAppDataLoader* Current = nullptr;
};

} // namespace cloud
