#pragma once

#include "cloud/content/ContentLoad.h"

#include <functional>
#include <optional>

namespace cloud {

/// Fetches the bundles of one game and loads them. What has to be fetched is what the network lists now: since the
/// start a newer release may have taken the place of the one that was taken over.
class GameDownload : public ContentLoad {
public:
    using Then = std::function<void()>;

    GameDownload(ContentLoadEvents& events, ContentStore& store, LoadedBundles& loadedBundles, Then onComplete,
                 Then onCancelled)
        : ContentLoad(events, store, loadedBundles), onComplete(std::move(onComplete)),
          onCancelled(std::move(onCancelled)) {}

    void Start(const records::ContentManifest& known, const std::vector<records::AssetBundleMetadata>& ofGame);
    /// In the next frame what still comes is ended, and onCancelled called.
    void Cancel() { isCancelled = true; }

private:
    void LoadNewest(const std::optional<std::vector<uint8_t>>& remoteManifest);
    void OnBundlesLoaded() override;
    std::string BundleFailure() const override;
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
