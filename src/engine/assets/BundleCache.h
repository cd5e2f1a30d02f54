#pragma once

#include "engine/assets/Bundle.h"

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// Downloaded bundles on disk, each identified by its name and version. A name may contain folders or be a URL, but
/// only the part after the last "/" is used. A version is the hash of the bundle's content, in hexadecimal digits.
///
/// A loaded bundle is mounted, so that ReadAsset() finds its files. Data that was read from it stays valid after
/// unloading. Use this class only on the main thread, except for Store().
class BundleCache {
public:
    static BundleCache& Get();

    BundleCache() = default;
    ~BundleCache() { UnloadAll(); }
    BundleCache(const BundleCache&) = delete;

    /// Sets the folder for the bundles. Before this call, the cache is empty and IsReady() returns false. Throws if the
    /// folder can't be created, for example on a full disk. The cache is usable then, and Store() creates the folder.
    void Open(const std::filesystem::path& folder);
    bool IsReady() const { return !folder.empty(); }

    bool IsCached(std::string_view name, std::string_view hash) const;
    /// Returns true if this version is cached and its content matches the hash. Reads the whole file.
    bool IsIntact(std::string_view name, std::string_view hash) const;
    /// These functions delete cached versions from the disk, and return false if a file couldn't be deleted. Bundles
    /// that are already loaded stay loaded.
    bool TryDeleteOtherVersions(std::string_view name, std::string_view hash);
    bool TryDeleteAllVersions(std::string_view name);

    /// Returns an unused path for a download, on the same disk as the cache.
    std::filesystem::path NewDownloadPath() const;
    /// Moves a downloaded file into the cache. Throws BundleError if the file doesn't match `hash` or isn't a valid
    /// bundle. Reads the whole file. Can be called on any thread.
    void Store(std::string_view name, std::string_view hash, const std::filesystem::path& file);

    /// Loads and mounts a bundle, unless this version is already loaded. Returns null if the version isn't cached. If
    /// the bundle is damaged, deletes it and throws BundleError.
    std::shared_ptr<const Bundle> Load(std::string_view name, std::string_view hash);
    void Unload(std::string_view name);
    void UnloadAll();

private:
    struct LoadedVersion {
        std::string hash;
        std::shared_ptr<const Bundle> bundle;
    };

    std::filesystem::path VersionsFolderOf(std::string_view name) const;
    std::filesystem::path CachedFilePath(std::string_view name, std::string_view hash) const;

    std::filesystem::path folder;
    std::map<std::string, LoadedVersion, std::less<>> loaded;
};

} // namespace engine
