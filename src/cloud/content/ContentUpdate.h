#pragma once

#include "cloud/content/ContentFiles.h"
#include "cloud/content/ContentLoad.h"

#include <functional>
#include <optional>

namespace cloud {

/// Updates the content to match the content server's current manifest: loads the application's bundles, then downloads
/// the files that are neither built in nor cached.
class ContentUpdate : public ContentLoad {
public:
    using Then = std::function<void(ContentFiles)>;

    ContentUpdate(ContentLoadEvents& events, ContentStore& store, LoadedBundles& loadedBundles, Then onComplete)
        : ContentLoad(events, store, loadedBundles), onComplete(std::move(onComplete)) {}

    void StartFromRemote();
    /// Loads the built-in files, so this function also works offline. If the content server can be reached, downloads
    /// new and changed files, but no bundles.
    void StartFromLocal();

private:
    using Bytes = std::optional<std::vector<uint8_t>>;

    bool TryParseContentManifest(const Bytes& rawData);
    void LoadApplicationBundles();
    void OnBundlesLoaded() override { DownloadRawFiles(); }
    std::string BundleFailureText() const override;
    const char* BundleLogTag() const override { return "[ContentDataManager][OnContentManifestDownloaded()] "; }

    void DownloadRawFiles();
    void DownloadRawFile(const records::RawFileMetadata& file, const std::string& url);
    void CheckAndCacheRawFile(const records::RawFileMetadata& file, const std::string& url,
                              const std::filesystem::path& download);
    void CacheRawFile(const records::RawFileMetadata& file, const std::string& url,
                      const std::filesystem::path& download);
    void OnRawFileFailed(const records::RawFileMetadata& file, const std::string& url, const std::string& problem,
                         Cause cause);
    void EndContentDownloading();

    const Then onComplete;
    records::ContentManifest manifest;
    ContentFiles files;
};

} // namespace cloud
