#pragma once

#include "records/ContentManifest.h"

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace cloud {

/// The local content files and the manifests that list them: the built-in set, the cached files, and the set that was
/// completed last. A damaged manifest is renamed, and the application starts without it.
class ContentStore {
public:
    static std::filesystem::path PersistentContentDataPath(); ///< the caches' folder
    static std::filesystem::path ContentDataManifestFilePath();
    static std::filesystem::path ContentDataCachedManifestFilePath();
    static std::filesystem::path PersistentContentDataRawFilePath();

    // Reserved paths, not written yet.

    static std::filesystem::path DeviceWhiteListFilePath();
    static std::filesystem::path EegAlgDataSavePath();
    static std::filesystem::path EegA2SavePath();

    /// Whether a key from a manifest can be used as a relative path. Manifests are untrusted, so ".." and the like are
    /// refused.
    static bool IsSafeKey(std::string_view key);
    /// Logs and leaves out unsafe entries. Throws JsonError.
    static records::ContentManifest ParseManifest(std::string_view text);

    static std::filesystem::path GetRawFileCacheFilePath(const records::RawFileMetadata& file);
    static std::string GetAssetBundleUri(const records::ContentManifest& manifest,
                                         const records::AssetBundleMetadata& bundle);

    /// Creates the cache folder and reads the list of cached files.
    void Open();

    records::ContentManifest LoadBuildInContentManifest() const; ///< throws
    records::ContentManifest LoadContentManifest() const; ///< saved by the last TakeOver(), else the built-in one

    const records::CachedContentManifest& Cached() const { return cached; }
    bool IsCached(const records::RawFileMetadata& file) const; ///< listed, existing and of the listed size
    /// Replaces an existing entry of the same name. Call SaveCacheManifest() to save the changes.
    void AddCached(const records::RawFileMetadata& file);
    void AddCached(const records::AssetBundleMetadata& bundle);
    void RemoveCached(const records::RawFileMetadata& file);
    bool RemoveCached(const std::string& assetBundleName); ///< false if it wasn't listed
    void SaveCacheManifest() const; ///< throws

    /// Call when all files of the set are present. Deletes cached files that the manifest no longer lists, and saves
    /// the manifest.
    void TakeOver(const records::ContentManifest& manifest);

private:
    bool DeleteUnusedCachedData(const records::ContentManifest& kept);

    records::CachedContentManifest cached;
};

} // namespace cloud
