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

/// One load, of the content or of a game: its parts come side by side, and it is complete when none has failed. Once
/// abandoned it says nothing more, and what still comes is ended.
class ContentLoad : public engine::Tracked {
public:
    virtual ~ContentLoad() = default;
    void Abandon() { EndLifetime(); }
    bool IsAbandoned() const { return Lifetime().expired(); }

protected:
    struct Part {
        std::string address;
        int64_t size = 0;
    };

    ContentLoad(ContentLoadEvents& events, ContentStore& store, LoadedBundles& loadedBundles)
        : events(events), store(store), loadedBundles(loadedBundles) {}

    using Cause = ContentLoadError::Cause;

    void Fail(const std::string& message, Cause cause = Cause::Connection) const {
        events.Fail(ContentLoadError(message, cause));
    }
    /// An exception of `work` is a failure like all others.
    void Guarded(const std::function<void()>& work) const;

    /// Parts count from here on.
    void BeginParts(const std::vector<Part>& parts, int64_t bytesToFetch, bool isContent);
    void TellProgress(const std::string& address, float progress) const;
    /// True when this was the last one, and all are there.
    bool EndPart(const std::string& address, bool isThere);
    std::string TimeText() const; ///< seconds since it began

    /// From the cache or the network into the table of loaded ones; older versions go. Then OnBundlesLoaded.
    void LoadBundles(const std::vector<records::AssetBundleMetadata>& bundles, const records::ContentManifest& manifest,
                     bool isContent);
    virtual void OnBundlesLoaded() = 0;
    virtual std::string BundleFailure() const = 0;
    virtual const char* BundleLogTag() const = 0;
    virtual bool IsCancelled() const { return false; }
    virtual void OnCancelled() {}

    ContentLoadEvents& events;
    ContentStore& store;
    LoadedBundles& loadedBundles;

private:
    bool CheckFreeSpace(int64_t totalTargetSizeForDownload) const;
    void UnloadArrived();
    void TakeBundle(const records::AssetBundleMetadata& metadata, const std::string& address,
                    const std::shared_ptr<const engine::Bundle>& bundle);

    struct Arrived {
        records::AssetBundleMetadata metadata;
        std::shared_ptr<const engine::Bundle> bundle;
    };

    std::vector<Arrived> arrived; ///< they count only together
    size_t partCount = 0;
    size_t endedParts = 0;
    bool hasFailed = false;
    const std::chrono::steady_clock::time_point began = std::chrono::steady_clock::now();
};

} // namespace cloud
