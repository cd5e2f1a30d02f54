#pragma once

#include "records/ContentManifest.h"

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace cloud {

/// Manages the local content files. There are three manifests: one for the built-in files, one for the cached files,
/// and one for the content that was last loaded successfully. If the built-in manifest is damaged, loading it throws
/// an exception. The other two are renamed and ignored if they are damaged.
class ContentStore {
public:
    static std::filesystem::path PersistentContentDataPath(); ///< folder of the cached content
    static std::filesystem::path ContentDataManifestFilePath();
    static std::filesystem::path ContentDataCachedManifestFilePath();
    static std::filesystem::path PersistentContentDataRawFilePath();

    // Paths that are reserved, but not used yet.

    static std::filesystem::path DeviceWhiteListFilePath();
    static std::filesystem::path EegAlgDataSavePath();
    static std::filesystem::path EegA2SavePath();

    /// Returns true if `key`, a file or bundle name from a manifest, is safe to use as a relative path. Manifests are
    /// untrusted: a name could contain "..", for example.
    static bool IsSafeRelativePath(std::string_view key);
    /// Parses a manifest. Logs and removes entries whose name IsSafeRelativePath() rejects, or whose size or hash is
    /// invalid. Throws JsonError if the text isn't a valid manifest.
    static records::ContentManifest ParseManifest(std::string_view text);

    static std::filesystem::path GetRawFileCacheFilePath(const records::RawFileMetadata& file);
    static std::string GetAssetBundleUri(const records::ContentManifest& manifest,
                                         const records::AssetBundleMetadata& bundle);

    /// Creates the cache folder and reads the list of cached files.
    void Open();

    records::ContentManifest LoadBuildInContentManifest() const; ///< throws if the manifest can't be read
    /// Returns the manifest that was last passed to ApplyManifest(). After a restart, reads it from its file. If the
    /// file is missing or damaged, returns the built-in manifest.
    records::ContentManifest LoadContentManifest() const;

    const records::CachedContentManifest& Cached() const { return cached; }
    /// Returns true if the file is listed in the cache's manifest, exists and has the listed size.
    bool IsCached(const records::RawFileMetadata& file) const;
    /// Adds an entry to the list of cached files, replacing an entry with the same name. Call SaveCacheManifest() to
    /// save the list.
    void AddCacheEntry(const records::RawFileMetadata& file);
    void AddCacheEntry(const records::AssetBundleMetadata& bundle);
    void RemoveCacheEntry(const records::RawFileMetadata& file);
    bool RemoveCacheEntry(const std::string& assetBundleName); ///< returns false if the bundle wasn't listed
    void SaveCacheManifest() const; ///< throws if the file can't be written

    /// Saves `manifest` for LoadContentManifest(), and deletes the cached files that it doesn't list. Call this when
    /// all its files are present. If an asset bundle can't be deleted, doesn't write `manifest` to its file. Throws if
    /// a file can't be written. In both cases, LoadContentManifest() returns `manifest` until the application ends.
    void ApplyManifest(const records::ContentManifest& manifest);

private:
    bool DeleteUnusedCachedData(const records::ContentManifest& kept);

    records::CachedContentManifest cached;
    std::optional<records::ContentManifest> current; ///< the manifest that was last passed to ApplyManifest()
};

} // namespace cloud
