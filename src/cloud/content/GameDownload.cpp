#include "cloud/content/GameDownload.h"

namespace cloud {

void GameDownload::Start(const records::ContentManifest& newManifest,
                         const std::vector<records::AssetBundleMetadata>& bundles) {
    manifest = newManifest;
    LoadBundles(bundles, manifest, false);
}

void GameDownload::OnBundlesLoaded() {
    engine::Guarded("[ContentDataManager][StartGameDownload]", [this] { store.TakeOver(manifest); });
    onComplete();
}

std::string GameDownload::BundleFailure() const {
    return "[ContentDataManager][StartGameDownload()] 'resultBundle == null', call - 'OnContentLoadFail()'.";
}

} // namespace cloud
