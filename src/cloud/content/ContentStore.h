#pragma once

#include "records/ContentManifest.h"

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace cloud {

/// The content's files on this phone, and the manifests that list them: what came with the application, what the caches
/// hold, and the set that was taken over last. A damaged manifest is set aside, and the start goes on without it.
class ContentStore {
public:
    static std::filesystem::path PersistentContentDataPath(); ///< the caches' folder
    static std::filesystem::path ContentDataManifestFilePath();
    static std::filesystem::path ContentDataCachedManifestFilePath();
    static std::filesystem::path PersistentContentDataRawFilePath();

    // Reserved places; nothing writes them yet.

    static std::filesystem::path DeviceWhiteListFilePath();
    static std::filesystem::path EegAlgDataSavePath();
    static std::filesystem::path EegA2SavePath();

    /// Manifests come from outside: only a plain relative path may become one on this phone.
    static bool IsSafeKey(std::string_view key);
    /// Entries that nothing safe can be done with are left out and logged. Throws JsonError.
    static records::ContentManifest ParseManifest(std::string_view text);

    static std::filesystem::path GetRawFileCacheFilePath(const records::RawFileMetadata& file);
    static std::string GetAssetBundleUri(const records::ContentManifest& manifest,
                                         const records::AssetBundleMetadata& bundle);

    /// Makes the caches' folder, and reads what they hold.
    void Open();

    records::ContentManifest LoadBuildInContentManifest() const; ///< throws
    records::ContentManifest LoadContentManifest() const; ///< the one taken over last, else the built-in one

    const records::CachedContentManifest& Cached() const { return cached; }
    bool IsCached(const records::RawFileMetadata& file) const; ///< listed, there, and of the right size
    /// A file or bundle has one entry: a newer one takes its place. Saved with SaveCacheManifest.
    void AddCached(const records::RawFileMetadata& file);
    void AddCached(const records::AssetBundleMetadata& bundle);
    void RemoveCached(const records::RawFileMetadata& file);
    bool RemoveCached(const std::string& assetBundleName); ///< false: it wasn't listed
    void SaveCacheManifest() const; ///< throws

    /// The set is complete: drops what it no longer lists from the caches, and keeps its manifest.
    void TakeOver(const records::ContentManifest& manifest);

private:
    bool DeleteUnusedCachedData(const records::ContentManifest& kept);

    records::CachedContentManifest cached;
};

} // namespace cloud
