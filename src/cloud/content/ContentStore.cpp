#include "cloud/content/ContentStore.h"

#include "engine/assets/BundleCache.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/host/Phone.h"
#include "framework/ApplicationConstants.h"
#include "framework/KeyPath.h"

#include <algorithm>
#include <set>

namespace cloud {

namespace fs = std::filesystem;
namespace Log = engine::Log;
using engine::Access;
using framework::ApplicationConstants;
using records::AssetBundleMetadata;
using records::RawFileMetadata;

namespace {

bool IsSafeBundleEntry(const AssetBundleMetadata& bundle) {
    return ContentStore::IsSafeRelativePath(bundle.assetBundleName) && bundle.hash.size() == 32 && bundle.fileSize >= 0;
}

bool IsSafeFileEntry(const RawFileMetadata& file) {
    return ContentStore::IsSafeRelativePath(file.fileName) && file.fileSize >= 0;
}

/// Removes and logs the entries that `isSafe` rejects.
template <class Entry>
void RemoveUnsafeEntries(std::vector<Entry>& entries, bool (*isSafe)(const Entry&), std::string Entry::* name) {
    std::erase_if(entries, [&](const Entry& entry) {
        if (isSafe(entry))
            return false;
        Log::Error("[ContentDataManager] ignored a manifest entry with an unsafe name or invalid values: " +
                   engine::JsonText(entry.*name));
        return true;
    });
}

template <class Manifest>
Manifest ParseAndRemoveUnsafe(std::string_view text) {
    auto manifest = engine::ParseJson<Manifest>(text);
    RemoveUnsafeEntries(manifest.assetBundleMetadata, IsSafeBundleEntry, &AssetBundleMetadata::assetBundleName);
    RemoveUnsafeEntries(manifest.rawFileMetadata, IsSafeFileEntry, &RawFileMetadata::fileName);
    for (std::string* version : {&manifest.contentReleaseVersion, &manifest.targetGameBundleVersion})
        if (!version->empty() && !ContentStore::IsSafeRelativePath(*version)) {
            Log::Error("[ContentDataManager] ignored a manifest's version, because it isn't safe in a path: " +
                       engine::JsonText(*version));
            version->clear();
        }
    return manifest;
}

/// Reads a manifest. Returns nullopt if the file is missing or damaged. Renames a damaged file, to keep it for
/// diagnosis.
template <class Manifest>
std::optional<Manifest> TryLoad(const fs::path& path) {
    const auto text = engine::TryReadText(path);
    if (!text)
        return std::nullopt;
    try {
        return ParseAndRemoveUnsafe<Manifest>(*text);
    } catch (const engine::JsonError& error) {
        Log::Error("[ContentDataManager] Cant parse '" + path.string() + "': " + error.what() + ". Renaming it to '" +
                   path.filename().string() + ".damaged'.");
        std::error_code ignored;
        fs::rename(path, path.string() + ".damaged", ignored);
        return std::nullopt;
    }
}

void WriteIfChanged(const fs::path& path, const std::string& text) {
    if (engine::TryReadText(path) != text)
        engine::WriteFile(path, text, Access::Private);
}

/// Keeps the order of the entries, so that SaveCacheManifest() writes nothing if none of them has changed.
template <class Entry>
void Replace(std::vector<Entry>& entries, const Entry& fresh, std::string Entry::* name) {
    const auto old = std::ranges::find(entries, fresh.*name, name);
    if (old == entries.end())
        entries.push_back(fresh);
    else
        *old = fresh;
}

/// Returns the names that are in `before` or `cached`, but not in `kept`.
template <class Entry>
std::set<std::string> FindUnusedNames(const std::vector<Entry>& before, const std::vector<Entry>& cached,
                                      const std::vector<Entry>& kept, std::string Entry::* name) {
    std::set<std::string> names;
    for (const auto* list : {&before, &cached})
        for (const Entry& entry : *list)
            names.insert(entry.*name);
    for (const Entry& entry : kept)
        names.erase(entry.*name);
    return names;
}

} // namespace

fs::path ContentStore::PersistentContentDataPath() {
    return engine::DataFolder() / "ContentDataCache";
}

fs::path ContentStore::ContentDataManifestFilePath() {
    return PersistentContentDataPath() / "manifest.json";
}

fs::path ContentStore::ContentDataCachedManifestFilePath() {
    return PersistentContentDataPath() / "cached-manifest.json";
}

fs::path ContentStore::PersistentContentDataRawFilePath() {
    return PersistentContentDataPath() / "RawFile";
}

fs::path ContentStore::DeviceWhiteListFilePath() {
    return PersistentContentDataPath() / ApplicationConstants::JSON_FILE_DEVICE_WHITELIST_SETTINGS;
}

fs::path ContentStore::EegAlgDataSavePath() {
    return engine::DataFolder() / "EegaAlgDataSaves";
}

fs::path ContentStore::EegA2SavePath() {
    return engine::DataFolder() / "EegA2Saves";
}

bool ContentStore::IsSafeRelativePath(std::string_view key) {
    const auto isOdd = [](char character) { return uint8_t(character) < ' ' || character == '\\' || character == 127; };
    if (!engine::IsUtf8(key) || std::ranges::any_of(key, isOdd))
        return false;
    const auto segments = engine::Split(key, "/");
    return std::ranges::none_of(segments, [](const std::string& segment) {
        return segment.empty() || segment == "." || segment == ".." || segment.size() > 200;
    });
}

records::ContentManifest ContentStore::ParseManifest(std::string_view text) {
    return ParseAndRemoveUnsafe<records::ContentManifest>(text);
}

fs::path ContentStore::GetRawFileCacheFilePath(const RawFileMetadata& file) {
    return PersistentContentDataRawFilePath() / framework::KeyPath::GetFilePathFromKeyPath(file.fileName);
}

std::string ContentStore::GetAssetBundleUri(const records::ContentManifest& manifest,
                                            const AssetBundleMetadata& bundle) {
    std::string version = engine::Phone::Get().applicationVersion;
    if (!manifest.targetGameBundleVersion.empty() && manifest.targetGameBundleVersion != version) {
        version = manifest.targetGameBundleVersion;
        Log::Info("[ContentDataManager][GetAssetBundleUrl()] Use version for bundle: " + version);
    }
    return framework::KeyPath::Combine(ApplicationConstants::GetAssetBundleCdnUrl(version), bundle.assetBundleName);
}

void ContentStore::Open() {
    engine::BundleCache::Get().Open(PersistentContentDataPath());
    cached = TryLoad<records::CachedContentManifest>(ContentDataCachedManifestFilePath())
                 .value_or(records::CachedContentManifest());
}

records::ContentManifest ContentStore::LoadBuildInContentManifest() const {
    return ParseManifest(engine::ReadText(ApplicationConstants::BuildInContentManifestFilePath()));
}

records::ContentManifest ContentStore::LoadContentManifest() const {
    if (current)
        return *current;
    if (auto manifest = TryLoad<records::ContentManifest>(ContentDataManifestFilePath()))
        return std::move(*manifest);
    return LoadBuildInContentManifest();
}

bool ContentStore::IsCached(const RawFileMetadata& file) const {
    std::error_code error;
    return std::ranges::find(cached.rawFileMetadata, file) != cached.rawFileMetadata.end() &&
           fs::file_size(GetRawFileCacheFilePath(file), error) == uintmax_t(file.fileSize) && !error;
}

void ContentStore::AddCacheEntry(const RawFileMetadata& file) {
    Replace(cached.rawFileMetadata, file, &RawFileMetadata::fileName);
}

void ContentStore::AddCacheEntry(const AssetBundleMetadata& bundle) {
    Replace(cached.assetBundleMetadata, bundle, &AssetBundleMetadata::assetBundleName);
}

void ContentStore::RemoveCacheEntry(const RawFileMetadata& file) {
    std::erase_if(cached.rawFileMetadata,
                  [&](const RawFileMetadata& entry) { return entry.fileName == file.fileName; });
}

bool ContentStore::RemoveCacheEntry(const std::string& assetBundleName) {
    return std::erase_if(cached.assetBundleMetadata, [&](const AssetBundleMetadata& entry) {
               return entry.assetBundleName == assetBundleName;
           }) > 0;
}

void ContentStore::SaveCacheManifest() const {
    WriteIfChanged(ContentDataCachedManifestFilePath(), engine::ToJson(cached));
}

void ContentStore::ApplyManifest(const records::ContentManifest& manifest) {
    current = manifest;
    cached.contentReleaseVersion = manifest.contentReleaseVersion;
    cached.targetGameBundleVersion = manifest.targetGameBundleVersion;
    SaveCacheManifest();
    if (DeleteUnusedCachedData(manifest))
        WriteIfChanged(ContentDataManifestFilePath(), engine::ToJson(manifest));
}

bool ContentStore::DeleteUnusedCachedData(const records::ContentManifest& kept) {
    const auto before = TryLoad<records::ContentManifest>(ContentDataManifestFilePath());
    if (!before)
        return true;

    bool isClear = true;
    for (const std::string& name : FindUnusedNames(before->assetBundleMetadata, cached.assetBundleMetadata,
                                                   kept.assetBundleMetadata, &AssetBundleMetadata::assetBundleName)) {
        const bool isDropped = engine::BundleCache::Get().TryDeleteAllVersions(name);
        Log::Info("[ContentDataManager][DeleteUnusedFilesAndBundle()] Clear old bundle '" + name +
                  (isDropped ? "': done." : "': failed."));
        isClear = isClear && isDropped;
        RemoveCacheEntry(name);
    }
    for (const std::string& name : FindUnusedNames(before->rawFileMetadata, cached.rawFileMetadata,
                                                   kept.rawFileMetadata, &RawFileMetadata::fileName)) {
        const RawFileMetadata file{.projectName = {}, .fileName = name, .md5 = {}};
        const fs::path path = GetRawFileCacheFilePath(file);
        std::error_code error;
        if (fs::exists(path, error) && engine::Delete(path))
            Log::Info("[ContentDataManager][DeleteUnusedFilesAndBundle()] Clear old raw file file name: '" + name +
                      "' path: '" + path.string() + "'.");
        RemoveCacheEntry(file);
    }
    SaveCacheManifest();
    return isClear;
}

} // namespace cloud
