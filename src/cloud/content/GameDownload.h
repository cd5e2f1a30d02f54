#pragma once

#include "cloud/content/ContentLoad.h"

#include <functional>
#include <optional>

namespace cloud {

/// Downloads and loads the bundles of one game. Uses the current manifest of the content server, because a newer
/// release may have been published since the application started.
class GameDownload : public ContentLoad {
public:
    using Then = std::function<void()>;

    GameDownload(ContentLoadEvents& events, ContentStore& store, LoadedBundles& loadedBundles, Then onComplete,
                 Then onCancelled)
        : ContentLoad(events, store, loadedBundles), onComplete(std::move(onComplete)),
          onCancelled(std::move(onCancelled)) {}

    void Start(const records::ContentManifest& known, const std::vector<records::AssetBundleMetadata>& ofGame);
    /// Aborts the download, then calls onCancelled. If the server's manifest is still being downloaded, waits for it
    /// first.
    void Cancel() { isCancelled = true; }

private:
    void LoadNewest(const std::optional<std::vector<uint8_t>>& remoteManifest);
    void OnBundlesLoaded() override;
    std::string BundleFailureText() const override;
    const char* BundleLogTag() const override { return "[ContentDataManager][StartGameDownload()] "; }
    bool IsCancelled() const override { return isCancelled; }
    void OnCancelled() override { onCancelled(); }

    const Then onComplete;
    const Then onCancelled;
    records::ContentManifest manifest;
    std::vector<records::AssetBundleMetadata> bundles;
    bool isCancelled = false;
};

} // namespace cloud
