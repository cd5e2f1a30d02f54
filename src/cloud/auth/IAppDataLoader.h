#pragma once

#include "engine/core/Callback.h"

namespace cloud {

/// Loads the application's data after a sign-in: locally stored data, content files, and the user's data and settings
/// from the backend.
class IAppDataLoader {
public:
    virtual ~IAppDataLoader() = default;

    /// Loads the data. Calls `onLoadComplete` on success, and `onSomeFail` on failure. After a failure, loading may
    /// start again, so `onLoadComplete` can still be called later.
    virtual void LoadAppData(engine::Callback<> onLoadComplete, engine::Callback<> onSomeFail) = 0;

    /// The application's loader, or null if there is no ApplicationInstance.
    static inline IAppDataLoader* Current = nullptr;
};

} // namespace cloud
