#pragma once

#include "engine/core/Callback.h"

namespace cloud {

/// Loads the persisted data, the content and the cloud caches, at start-up and after a sign-in.
class IAppDataLoader {
public:
    virtual ~IAppDataLoader() = default;

    /// Loads the data, then calls one of the callbacks. After `onSomeFail`, the user may be able to retry. If that
    /// succeeds, `onLoadComplete` is called too.
    virtual void LoadAppData(engine::Callback<> onLoadComplete, engine::Callback<> onSomeFail) = 0;

    /// The application's loader. Null until start-up has finished.
    static inline IAppDataLoader* Current = nullptr;
};

} // namespace cloud
