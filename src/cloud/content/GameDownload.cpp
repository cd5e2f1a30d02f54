#include "cloud/content/GameDownload.h"

#include "cloud/WebRequestManager.h"
#include "engine/assets/BundleCache.h"
#include "framework/ApplicationConstants.h"

#include <algorithm>

namespace cloud {

using records::AssetBundleMetadata;

void GameDownload::Start(const records::ContentManifest& known, const std::vector<AssetBundleMetadata>& ofGame) {
    manifest = known;
    bundles = ofGame;
    if (std::ranges::all_of(bundles, [](const AssetBundleMetadata& bundle) {
            return engine::BundleCache::Get().IsCached(bundle.assetBundleName, bundle.hash);
        }))
        return LoadBundles(bundles, manifest, false);
    WebRequestManager::Instance()->DownloadToMemory(framework::ApplicationConstants::GetRemoteContentManifestURL(),
                                                    nullptr, {this, &GameDownload::LoadNewest}, true);
}

/// Loads the newest version of the game's bundles. Updates only the entries of these bundles in `manifest`. All other
/// files are updated when the application next starts.
void GameDownload::LoadNewest(const std::optional<std::vector<uint8_t>>& remoteManifest) {
    if (isCancelled)
        return onCancelled();
    if (!remoteManifest)
        return Fail(BundleFailureText());
    RunOrFail([&] {
        const auto newest = ContentStore::ParseManifest(std::string(remoteManifest->begin(), remoteManifest->end()));
        // The URLs of the bundles depend on the manifest. If the newest manifest no longer contains the game, use the
        // previous manifest, because its URLs may still work.
        const records::ContentManifest* lister = &manifest;
        for (AssetBundleMetadata& bundle : bundles) {
            const auto newer = std::ranges::find(newest.assetBundleMetadata, bundle.assetBundleName,
                                                 &AssetBundleMetadata::assetBundleName);
            if (newer == newest.assetBundleMetadata.end())
                continue;
            std::erase(manifest.assetBundleMetadata, bundle);
            manifest.assetBundleMetadata.push_back(bundle = *newer);
            lister = &newest;
        }
        LoadBundles(bundles, *lister, false);
    });
}

void GameDownload::OnBundlesLoaded() {
    engine::RunGuarded("[ContentDataManager][StartGameDownload] can't save the manifests",
                       [this] { store.ApplyManifest(manifest); });
    onComplete();
}

std::string GameDownload::BundleFailureText() const {
    return "[ContentDataManager][StartGameDownload()] 'resultBundle == null', call - 'OnContentLoadFail()'.";
}

} // namespace cloud
