#include "engine/assets/BundleCache.h"

#include "engine/assets/BundleWriter.h"
#include "engine/core/Files.h"
#include "engine/core/Guid.h"
#include "engine/core/Text.h"

#include <chrono>

namespace engine {

namespace fs = std::filesystem;

namespace {

constexpr std::string_view hexDigits = "0123456789abcdef";

/// Deletes interrupted downloads. Keeps files that changed in the last hour, because another instance of the
/// application may still be downloading them.
void DeleteInterruptedDownloads(const fs::path& folder) {
    std::error_code error;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder, error))
        if (fs::file_time_type::clock::now() - entry.last_write_time(error) > std::chrono::hours(1))
            Delete(entry.path());
}

std::string NameWithoutFolders(std::string_view name) {
    return std::string(name.substr(name.rfind('/') + 1));
}

} // namespace

/// Returns the only instance. It is never destroyed, because a worker thread may still be storing a download when the
/// process ends.
BundleCache& BundleCache::Get() {
    static auto* cache = new BundleCache;
    return *cache;
}

void BundleCache::Open(const fs::path& newFolder) {
    folder = newFolder;
    MakeFolder(folder, Access::Private);
    DeleteInterruptedDownloads(folder / "incoming");
}

bool BundleCache::IsCached(std::string_view name, std::string_view hash) const {
    const fs::path file = CachedFilePath(name, hash);
    std::error_code error;
    return !file.empty() && fs::is_regular_file(file, error);
}

bool BundleCache::IsIntact(std::string_view name, std::string_view hash) const {
    try {
        return ComputeBundleInfo(CachedFilePath(name, hash)).hash == ToLower(hash);
    } catch (const BundleError&) {
        return false;
    }
}

bool BundleCache::TryDeleteOtherVersions(std::string_view name, std::string_view hash) {
    const fs::path kept = CachedFilePath(name, hash), versions = VersionsFolderOf(name);
    if (versions.empty())
        return true;
    std::error_code error;
    bool allDeleted = true;
    for (fs::directory_iterator entry(versions, error), end; !error && entry != end; entry.increment(error))
        if (entry->path() != kept)
            allDeleted = Delete(entry->path()) && allDeleted;
    return allDeleted && (!error || error == std::errc::no_such_file_or_directory);
}

bool BundleCache::TryDeleteAllVersions(std::string_view name) {
    const fs::path versions = VersionsFolderOf(name);
    return versions.empty() || Delete(versions);
}

fs::path BundleCache::NewDownloadPath() const {
    return folder / "incoming" / Guid::New().Text();
}

void BundleCache::Store(std::string_view name, std::string_view hash, const fs::path& file) {
    const fs::path target = CachedFilePath(name, hash);
    if (target.empty())
        throw BundleError(std::string(name) + ": invalid name or version");
    if (const std::string actual = ComputeBundleInfo(file).hash; actual != ToLower(hash))
        throw BundleError(std::string(name) + ": the file's hash is " + actual + " instead of " + std::string(hash));
    const Bundle check(file);
    MakeFolder(target.parent_path(), Access::Private);
    std::error_code error;
    fs::rename(file, target, error);
    if (!error)
        return;
    // Renaming fails if the download is on another disk, so copy the file.
    WriteFile(target, ReadBytes(file), Access::Private);
    Delete(file);
}

std::shared_ptr<const Bundle> BundleCache::Load(std::string_view name, std::string_view hash) {
    const auto found = loaded.find(NameWithoutFolders(name));
    if (found != loaded.end() && found->second.hash == ToLower(hash))
        return found->second.bundle;
    if (!IsCached(name, hash))
        return nullptr;
    std::shared_ptr<const Bundle> bundle;
    try {
        bundle = std::make_shared<Bundle>(CachedFilePath(name, hash));
    } catch (const BundleError& error) {
        Delete(CachedFilePath(name, hash));
        throw BundleError(NameWithoutFolders(name) + "/" + error.what());
    }
    Unload(name);
    MountAssets(bundle);
    loaded[NameWithoutFolders(name)] = {ToLower(hash), bundle};
    return bundle;
}

void BundleCache::Unload(std::string_view name) {
    const auto found = loaded.find(NameWithoutFolders(name));
    if (found == loaded.end())
        return;
    UnmountAssets(found->second.bundle);
    loaded.erase(found);
}

void BundleCache::UnloadAll() {
    for (const auto& [name, entry] : loaded)
        UnmountAssets(entry.bundle);
    loaded.clear();
}

fs::path BundleCache::VersionsFolderOf(std::string_view name) const {
    const std::string nameWithoutFolders = NameWithoutFolders(name);
    if (!IsReady() || nameWithoutFolders == "." || !IsSafeAssetName(nameWithoutFolders))
        return {};
    return folder / "bundles" / nameWithoutFolders;
}

fs::path BundleCache::CachedFilePath(std::string_view name, std::string_view hash) const {
    const fs::path versions = VersionsFolderOf(name);
    const std::string version = ToLower(hash);
    if (versions.empty() || version.empty() || version.size() > 32 ||
        version.find_first_not_of(hexDigits) != version.npos)
        return {};
    return versions / version;
}

} // namespace engine
