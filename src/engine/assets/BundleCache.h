#pragma once

#include "engine/assets/Bundle.h"

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// Downloaded bundles on disk, each identified by its name and version. A name may contain folders or be a URL: only
/// its last part counts. A version is the hash of the bundle's bytes, in hexadecimal digits. For the main thread.
///
/// A loaded bundle is mounted, so that ReadAsset() finds its files. Data read from it stays valid after unloading.
class BundleCache {
public:
    static BundleCache& Get();

    BundleCache() = default;
    ~BundleCache() { UnloadAll(); }
    BundleCache(const BundleCache&) = delete;

    /// Sets the folder for the bundles. Until then, the cache isn't ready and is empty.
    void Open(const std::filesystem::path& folder);
    bool IsReady() const { return !folder.empty(); }

    bool IsCached(std::string_view name, std::string_view hash) const;
    bool IsWhole(std::string_view name, std::string_view hash) const; ///< compares the hash, which reads the whole file
    /// Delete versions from the disk. Return true if none of them is left. Loaded bundles stay loaded.
    bool DropOtherVersions(std::string_view name, std::string_view hash);
    bool DropAllVersions(std::string_view name);

    /// Returns an unused path on the cache's own disk, for a download.
    std::filesystem::path NewFile() const;
    /// Moves a downloaded file into the cache. Throws BundleError if it isn't this version, or isn't a valid bundle.
    /// Reads the whole file. Any thread.
    void Store(std::string_view name, std::string_view hash, const std::filesystem::path& file);

    /// Loads and mounts a bundle, unless this version is already loaded. Returns null if the version isn't cached.
    /// Deletes a damaged bundle and throws BundleError.
    std::shared_ptr<const Bundle> Load(std::string_view name, std::string_view hash);
    void Unload(std::string_view name);
    void UnloadAll();

private:
    struct Loaded {
        std::string hash;
        std::shared_ptr<const Bundle> bundle;
    };

    std::filesystem::path VersionsOf(std::string_view name) const;
    std::filesystem::path FileOf(std::string_view name, std::string_view hash) const;

    std::filesystem::path folder;
    std::map<std::string, Loaded, std::less<>> loaded;
};

} // namespace engine
