#pragma once

#include "cloud/content/ContentLoad.h"

#include <functional>

namespace cloud {

/// Fetches the bundles of one game and loads them.
class GameDownload : public ContentLoad {
public:
    using Then = std::function<void()>;

    GameDownload(ContentLoadEvents& events, ContentStore& store, LoadedBundles& loadedBundles, Then onComplete,
                 Then onCancelled)
        : ContentLoad(events, store, loadedBundles), onComplete(std::move(onComplete)),
          onCancelled(std::move(onCancelled)) {}

    void Start(const records::ContentManifest& manifest, const std::vector<records::AssetBundleMetadata>& bundles);
    /// In the next frame what still comes is ended, and onCancelled called.
    void Cancel() { isCancelled = true; }

private:
    void OnBundlesLoaded() override;
    std::string BundleFailure() const override;
    const char* BundleLogTag() const override { return "[ContentDataManager][StartGameDownload()] "; }
    bool IsCancelled() const override { return isCancelled; }
    void OnCancelled() override { onCancelled(); }

    const Then onComplete;
    const Then onCancelled;
    records::ContentManifest manifest;
    bool isCancelled = false;
};

} // namespace cloud
