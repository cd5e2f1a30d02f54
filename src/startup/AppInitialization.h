#pragma once

#include "cloud/auth/IAppDataLoader.h"
#include "framework/DataCacheLoadSequence.h"

namespace cloud {
class ContentLoadError;
}

namespace startup {

/// Loads the data that the application needs before it can be used: the locally stored data, the content, and the
/// user's data and settings from the backend. Main thread only.
///
/// `onComplete` is called when everything is loaded. If loading fails, `repeatAttempt` asks the user whether to try
/// again. If the user declines or `repeatAttempt` isn't set, `onFail` is called. LoadAllAppData() then waits for the
/// network, and tries again. If a second load starts before the first has ended, only the callbacks of the second are
/// called.
class AppInitialization : public cloud::IAppDataLoader, public engine::LifetimeTracked {
public:
    using Done = engine::Callback<>;
    using RepeatAttempt = framework::DataCacheLoadSequence::RepeatFailedAttempt;

    void LoadAllAppData(Done onComplete, Done onFail, RepeatAttempt repeatAttempt);
    void LoadPersistentData(Done onEnd);
    /// Loads the content, then the backend data.
    void LoadContentData(Done onComplete, Done onFail, RepeatAttempt repeatAttempt);
    void LoadBackendData(Done onComplete, Done onFail, RepeatAttempt repeatAttempt);

    void LoadAppData(Done onComplete, Done onFail) override { LoadAllAppData(onComplete, onFail, {}); }

private:
    struct Plan {
        Done onComplete, onFail;
        RepeatAttempt repeatAttempt;
        bool endAfterPersistentData = false;
        bool retryAfterFail = false; ///< true if loading starts again when the network is back
    };

    void Start(Plan next);
    void Complete();
    void Fail(const char* place, const char* textKey = "error_wait_network");
    void RetryContentLoadIfNeed();

    void StartLoadPersistentCache();
    void OnPersistentDataLoaded();
    void StartLoadContentData();
    void UnsubscribeFromContentLoad();
    void OnContentLoadComplete();
    void OnContentLoadFail(const cloud::ContentLoadError& error);
    void StartLoadBackendData();
    void DetachLoadSequence();
    void OnBackendLoadComplete();
    void OnReloadToCacheFail(std::string name);
    void OnBackendRetryFailedAttempt(Done accept, Done cancel);

    Plan plan;
    framework::DataCacheLoadSequence::Ptr loadSequence; ///< loads the backend data; null if it isn't running
};

} // namespace startup
