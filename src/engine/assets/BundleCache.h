#pragma once

#include "engine/assets/Bundle.h"

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// Downloaded bundles on disk, each by its name and version. A name may be given with its folders or as an address:
/// its last part counts. A version is the digest of the bundle's bytes, as hexadecimal digits. For the main thread.
///
/// A loaded bundle is mounted: its files are found by ReadAsset. What was read from it stays with its holders.
class BundleCache {
public:
    static BundleCache& Get();

    BundleCache() = default;
    ~BundleCache() { UnloadAll(); }
    BundleCache(const BundleCache&) = delete;

    /// Where the bundles are kept; until then the cache isn't ready and holds nothing.
    void Open(const std::filesystem::path& folder);
    bool IsReady() const { return !folder.empty(); }

    bool IsCached(std::string_view name, std::string_view hash) const;
    bool IsWhole(std::string_view name, std::string_view hash) const; ///< reads the whole file
    /// Both succeed when there was nothing to drop. Loaded bundles stay loaded.
    bool DropOtherVersions(std::string_view name, std::string_view hash);
    bool DropAllVersions(std::string_view name);

    /// A name that nobody uses, on the cache's own disk, to download to.
    std::filesystem::path NewFile() const;
    /// Takes over a downloaded file, once it has shown to be that version and a sound bundle; throws BundleError. It
    /// reads the whole file, and may be called from any thread.
    void Store(std::string_view name, std::string_view hash, const std::filesystem::path& file);

    /// The mounted bundle; the same one when it is loaded already, nothing when the version isn't cached. A damaged one
    /// is dropped and throws BundleError.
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
