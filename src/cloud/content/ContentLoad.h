#pragma once

#include "cloud/content/AssetBundleWrapper.h"
#include "cloud/content/ContentLoadEvents.h"
#include "cloud/content/ContentStore.h"
#include "framework/SafeDictionary.h"

#include <chrono>
#include <map>
#include <string>
#include <vector>

namespace cloud {

using LoadedBundles = framework::SafeDictionary<std::string, AssetBundleWrapper>;

/// Base class for loading the application's content or a single game. Files or bundles ("parts") load in parallel, and
/// loading is complete when all parts have succeeded. Abandon() aborts pending requests, and no more events are raised.
class ContentLoad : public engine::LifetimeTracked {
public:
    virtual ~ContentLoad() = default;
    void Abandon() { EndLifetime(); }
    bool IsAbandoned() const { return Lifetime().expired(); }

protected:
    struct Part {
        std::string url;
        int64_t size = 0;
    };

    ContentLoad(ContentLoadEvents& events, ContentStore& store, LoadedBundles& loadedBundles)
        : events(events), store(store), loadedBundles(loadedBundles) {}

    using Cause = ContentLoadError::Cause;

    void Fail(const std::string& message, Cause cause = Cause::Connection) const {
        events.Fail(ContentLoadError(message, cause));
    }
    /// Calls `work`. If it throws, reports that the load has failed.
    void RunOrFail(const std::function<void()>& work) const;

    /// Resets the count of finished parts, and raises OnContentLoadProgressMainInit for the new parts.
    void InitProgress(const std::vector<Part>& parts, int64_t bytesToFetch, bool isContent);
    void ReportProgress(const std::string& url, float progress) const;
    /// Counts a finished part and reports the progress. Returns true if it was the last part and all parts succeeded.
    bool EndPartAndCheckComplete(const std::string& url, bool isLoaded);
    std::string ElapsedTimeText() const; ///< for log messages

    /// Loads bundles from the cache or the network, then calls OnBundlesLoaded(). Deletes other versions of these
    /// bundles from the cache.
    void LoadBundles(const std::vector<records::AssetBundleMetadata>& bundles, const records::ContentManifest& manifest,
                     bool isContent);
    virtual void OnBundlesLoaded() = 0;
    virtual std::string BundleFailureText() const = 0;
    virtual const char* BundleLogTag() const = 0;
    virtual bool IsCancelled() const { return false; }
    virtual void OnCancelled() {}

    ContentLoadEvents& events;
    ContentStore& store;
    LoadedBundles& loadedBundles;

private:
    bool CheckFreeSpace(int64_t totalTargetSizeForDownload) const;
    void UnloadFetchedBundles();
    void OnBundleResult(const records::AssetBundleMetadata& metadata, const std::string& url,
                        const std::shared_ptr<const engine::Bundle>& bundle);

    struct FetchedBundle {
        records::AssetBundleMetadata metadata;
        std::shared_ptr<const engine::Bundle> bundle;
    };

    std::vector<FetchedBundle> fetchedBundles; ///< moved to `loadedBundles` when all are loaded
    size_t partCount = 0;
    size_t endedPartCount = 0;
    bool hasFailed = false;
    const std::chrono::steady_clock::time_point began = std::chrono::steady_clock::now();
};

} // namespace cloud
