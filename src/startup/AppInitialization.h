#pragma once

#include "cloud/auth/IAppDataLoader.h"
#include "framework/DataCacheLoadSequence.h"

namespace cloud {
class ContentLoadError;
}

namespace startup {

/// Loads what the application needs before it can be used: what is kept on this phone, the content, and the user's data
/// and settings from the service. A new call takes the place of one that still runs. Main thread only.
///
/// `onComplete` runs once. `onFail` runs at each failure, after which the application waits for the network and, after
/// LoadAllAppData, goes on by itself. With `repeatAttempt` the user is asked first whether to try again.
class AppInitialization : public cloud::IAppDataLoader, public engine::Tracked {
public:
    using Done = engine::Callback<>;
    using RepeatAttempt = framework::DataCacheLoadSequence::RepeatFailedAttempt;

    void LoadAllAppData(Done onComplete, Done onFail, RepeatAttempt repeatAttempt);
    void LoadPersistentData(Done onEnd);
    void LoadContentData(Done onComplete, Done onFail, RepeatAttempt repeatAttempt); ///< and the service's data
    void LoadBackendData(Done onComplete, Done onFail, RepeatAttempt repeatAttempt);

    void LoadAppData(Done onComplete, Done onFail) override { LoadAllAppData(onComplete, onFail, {}); }

private:
    struct Plan {
        Done onComplete, onFail;
        RepeatAttempt repeatAttempt;
        bool oneStage = false; ///< the data kept on this phone, and no more
        bool retryAfterFail = false; ///< once the network answers again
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
    framework::DataCacheLoadSequence::Ptr loadSequence; ///< the service's data, while it loads
};

} // namespace startup
