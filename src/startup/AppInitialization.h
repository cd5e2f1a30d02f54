#pragma once

#include "cloud/auth/IAppDataLoader.h"
#include "framework/DataCacheLoadSequence.h"

namespace cloud {
class ContentLoadError;
}

namespace startup {

/// Loads what the application needs before it can be used: the data stored on this phone, the content, and the user's
/// data and settings from the backend. A new call replaces one that still runs. Main thread only.
///
/// `onComplete` runs once. `onFail` runs at each failure; the application then waits for the network and, after
/// LoadAllAppData, continues by itself. With `repeatAttempt` the user is asked first whether to try again.
class AppInitialization : public cloud::IAppDataLoader, public engine::Tracked {
public:
    using Done = engine::Callback<>;
    using RepeatAttempt = framework::DataCacheLoadSequence::RepeatFailedAttempt;

    void LoadAllAppData(Done onComplete, Done onFail, RepeatAttempt repeatAttempt);
    void LoadPersistentData(Done onEnd);
    /// Loads the content, then also the backend data.
    void LoadContentData(Done onComplete, Done onFail, RepeatAttempt repeatAttempt);
    void LoadBackendData(Done onComplete, Done onFail, RepeatAttempt repeatAttempt);

    void LoadAppData(Done onComplete, Done onFail) override { LoadAllAppData(onComplete, onFail, {}); }

private:
    struct Plan {
        Done onComplete, onFail;
        RepeatAttempt repeatAttempt;
        bool oneStage = false; ///< true if loading ends after the persistent data
        bool retryAfterFail = false; ///< true if loading starts again when the network is back
    };

    void Start(Plan next);
    void Complete();
    void Fail(const char* place, const char* textKey = "error_wait_network");
    void RetryContentLoadIfNeed();

    void StartLoadPersistentCache();
    void OnPersistentDataLoaded();
    void StartLoadContentData();
    void UnsubscribeContent();
    void OnContentLoadComplete();
    void OnContentLoadFail(const cloud::ContentLoadError& error);
    void StartLoadBackendData();
    void DetachSequence();
    void OnBackendLoadComplete();
    void OnReloadToCacheFail(std::string name);
    void OnBackendRetryFailedAttempt(Done accept, Done cancel);

    Plan plan;
    framework::DataCacheLoadSequence::Ptr loadSequence; ///< loads the backend data; null when that has ended
};

} // namespace startup
