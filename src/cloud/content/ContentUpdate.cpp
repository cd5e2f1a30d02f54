#include "cloud/content/ContentUpdate.h"

#include "cloud/WebRequestManager.h"
#include "engine/assets/BundleCache.h"
#include "engine/assets/Digest.h"
#include "engine/core/Files.h"
#include "engine/core/Worker.h"
#include "engine/host/Phone.h"
#include "framework/ApplicationConstants.h"
#include "framework/KeyPath.h"

#include <algorithm>

namespace cloud {

namespace fs = std::filesystem;
namespace Log = engine::Log;
using framework::ApplicationConstants;
using records::AssetBundleMetadata;
using records::RawFileMetadata;

namespace {

constexpr std::string_view projectName = ApplicationConstants::PROJECT_NAME_BIOFEEDBACK;

/// Adds `additions` to `entries`, replacing entries with the same name and project.
template <class Entry>
void AddOrReplaceEntries(std::vector<Entry>& entries, const std::vector<Entry>& additions, std::string Entry::* name) {
    for (const Entry& entry : additions) {
        const auto same = std::ranges::find_if(entries, [&](const Entry& other) {
            return other.*name == entry.*name && other.projectName == entry.projectName;
        });
        if (same != entries.end())
            *same = entry;
        else
            entries.push_back(entry);
    }
}

/// Returns how the file differs from its manifest entry, or an empty string if it doesn't.
std::string DescribeFileProblem(const fs::path& path, const RawFileMetadata& file) {
    const auto bytes = engine::TryReadBytes(path);
    if (!bytes)
        return "cannot be read";
    if (int64_t(bytes->size()) != file.fileSize)
        return std::to_string(bytes->size()) + " bytes in place of " + std::to_string(file.fileSize);
    return engine::Md5(*bytes) == file.md5 ? "" : "wrong digest";
}

ContentLoadError::Cause CauseOf(const engine::WebRequest& request, const RawFileMetadata& file) {
    using Cause = ContentLoadError::Cause;
    const bool isNotAsListed = request.IsTooLarge() || (request.IsHttpError() && request.ResponseCode() < 500);
    const bool hasSpace = engine::FreeSpace(engine::DataFolder()) > uint64_t(file.fileSize);
    return isNotAsListed ? Cause::Content : hasSpace ? Cause::Connection : Cause::DiskFull;
}

/// Reads small files to compare their digests. For files over 1 MB, it is enough if the cache's manifest lists this
/// version and the file has the right size.
bool IsCurrentVersionCached(const ContentStore& store, const RawFileMetadata& file) {
    constexpr int64_t quicklyRead = 1 << 20;
    if (file.fileSize > quicklyRead && store.IsCached(file))
        return true;
    return DescribeFileProblem(ContentStore::GetRawFileCacheFilePath(file), file).empty();
}

} // namespace

void ContentUpdate::StartFromRemote() {
    WebRequestManager::Instance()->DownloadToMemory(ApplicationConstants::GetRemoteContentManifestURL(), nullptr,
                                                    {this,
                                                     [this](const Bytes& rawData) {
                                                         if (TryParseContentManifest(rawData))
                                                             RunOrFail([this] { LoadApplicationBundles(); });
                                                     }},
                                                    true);
}

void ContentUpdate::StartFromLocal() {
    const auto merge = [this](const Bytes& rawData) {
        Log::Info(rawData ? "[ContentDataManager][StartLoadContentFromLocal] Use local manifest as remote"
                          : "[ContentDataManager][StartLoadContentFromLocal] Use empty manifest as remote");
        const std::string version = engine::Phone::Get().applicationVersion;
        if (!rawData)
            manifest = {.clientVersion = version,
                        .clientPlatform = "",
                        .contentReleaseVersion = ApplicationConstants::ContentReleaseVersion(),
                        .targetGameBundleVersion = version};
        else if (!TryParseContentManifest(rawData))
            return;
        RunOrFail([this] {
            records::ContentManifest merged = store.LoadBuildInContentManifest();
            AddOrReplaceEntries(merged.assetBundleMetadata, manifest.assetBundleMetadata,
                                &AssetBundleMetadata::assetBundleName);
            AddOrReplaceEntries(merged.rawFileMetadata, manifest.rawFileMetadata, &RawFileMetadata::fileName);
            manifest.assetBundleMetadata = std::move(merged.assetBundleMetadata);
            manifest.rawFileMetadata = std::move(merged.rawFileMetadata);
            DownloadRawFiles();
        });
    };
    WebRequestManager::Instance()->DownloadToMemory(ApplicationConstants::GetRemoteContentManifestURL(), nullptr,
                                                    {this, merge}, false);
}

bool ContentUpdate::TryParseContentManifest(const Bytes& rawData) {
    const std::string place = "[ContentDataManager][TryParseContentManifest()] ";
    if (!rawData) {
        Fail(place + "Cant load default manifest.json. 'rawData == null'.");
        return false;
    }
    try {
        manifest = ContentStore::ParseManifest({reinterpret_cast<const char*>(rawData->data()), rawData->size()});
    } catch (const std::exception& error) {
        Fail(place + "Cant parse default manifest.json! Ex msg: '" + error.what() + "'.", Cause::Content);
        return false;
    }
    Log::Info(place + "Used contentReleaseVersion: '" + manifest.contentReleaseVersion + "'.");
    return true;
}

void ContentUpdate::LoadApplicationBundles() {
    std::vector<AssetBundleMetadata> bundles = manifest.assetBundleMetadata;
    std::erase_if(bundles, [](const AssetBundleMetadata& bundle) { return bundle.projectName != projectName; });
    if (bundles.empty())
        DownloadRawFiles();
    else
        LoadBundles(bundles, manifest, true);
}

std::string ContentUpdate::BundleFailureText() const {
    return "[ContentDataManager][OnDefaultManifestDownloaded()][GetAssetBundle()] 'resultBundle == null', call: "
           "'OnContentLoadFail()'.";
}

void ContentUpdate::DownloadRawFiles() {
    const records::ContentManifest buildIn = store.LoadBuildInContentManifest();
    files = ContentFiles::LoadBuildIn(buildIn);
    Log::Info("[ContentDataManager][DownloadRawFiles] DONE - load files from build-in | " + ElapsedTimeText());

    const std::string release = ApplicationConstants::ContentCdnUrlForCurrentVer();
    std::vector<RawFileMetadata> downloads;
    std::vector<Part> parts;
    int64_t bytesToFetch = 0;
    bool isAnyCached = false;
    for (const RawFileMetadata& file : manifest.rawFileMetadata) {
        if (file.projectName != projectName)
            continue;
        if (IsCurrentVersionCached(store, file)) {
            files.Load(file.fileName, ContentStore::GetRawFileCacheFilePath(file));
            store.AddCacheEntry(file);
            isAnyCached = true;
        } else if (std::ranges::find(buildIn.rawFileMetadata, file) == buildIn.rawFileMetadata.end()) {
            downloads.push_back(file);
            parts.push_back({framework::KeyPath::Combine(release, file.fileName), file.fileSize});
            bytesToFetch += file.fileSize;
        }
    }
    if (!isAnyCached && downloads.empty())
        return EndContentDownloading();

    Log::Info("[ContentDataManager][DownloadRawFiles] DONE - load files from cache | " + ElapsedTimeText());
    Log::Info(downloads.empty() ? "[ContentDataManager][DownloadRawFiles()] Target (Raw Files): Load all from cache."
                                : "[ContentDataManager][DownloadRawFiles()] Target (Raw Files): Download '" +
                                      std::to_string(bytesToFetch) + "' byte over network.");
    InitProgress(parts, bytesToFetch, true);
    if (downloads.empty())
        return EndContentDownloading();

    // Remove the files from the cache's manifest before replacing them. Otherwise, if the application ends in between,
    // a new file could be mistaken for the older version.
    for (const RawFileMetadata& file : downloads)
        store.RemoveCacheEntry(file);
    store.SaveCacheManifest();
    for (size_t i = 0; i < downloads.size(); ++i)
        DownloadRawFile(downloads[i], parts[i].url);
}

void ContentUpdate::DownloadRawFile(const RawFileMetadata& file, const std::string& url) {
    Log::Info("[ContentDataManager][DownloadRawFiles()] Start Raw File download, rFileURL: " + url);
    WebRequestManager::Instance()->DownloadToFile(
        url, uint64_t(file.fileSize), engine::BundleCache::Get().NewDownloadPath(),
        {this, [this, url](float progress) { ReportProgress(url, progress); }},
        {this,
         [this, file, url](const WebRequestManager::Request& request, const fs::path& download) {
             if (request->IsSuccess())
                 CheckAndCacheRawFile(file, url, download);
             else
                 OnRawFileFailed(file, url, request->Error(), CauseOf(*request, file));
         }},
        [lifetime = Lifetime()] { return lifetime.expired(); });
}

void ContentUpdate::CheckAndCacheRawFile(const RawFileMetadata& file, const std::string& url,
                                         const fs::path& download) {
    const auto problem = std::make_shared<std::string>();
    const engine::Callback<> onChecked(this, [this, file, url, download, problem] {
        if (problem->empty())
            CacheRawFile(file, url, download);
        else
            OnRawFileFailed(file, url, *problem, Cause::Content);
    });
    engine::StartTask(
        {}, [=](std::stop_token) { *problem = DescribeFileProblem(download, file); },
        [onChecked, problem, download](const engine::TaskResult& result) {
            if (result.error)
                *problem = engine::ErrorText(result.error);
            onChecked();
            engine::Delete(download); // does nothing if CacheRawFile() has moved the file
        });
}

void ContentUpdate::CacheRawFile(const RawFileMetadata& file, const std::string& url, const fs::path& download) {
    try {
        const fs::path path = ContentStore::GetRawFileCacheFilePath(file);
        engine::MakeFolder(path.parent_path(), engine::Access::Private);
        fs::rename(download, path);
        files.Load(file.fileName, path);
        store.AddCacheEntry(file);
    } catch (...) {
        return OnRawFileFailed(file, url, engine::ErrorText(), Cause::DiskFull);
    }
    if (!EndPartAndCheckComplete(url, true))
        return;
    Log::Info("[ContentDataManager][DownloadRawFiles()] DONE - download raw files over network | " + ElapsedTimeText());
    EndContentDownloading();
}

void ContentUpdate::OnRawFileFailed(const RawFileMetadata& file, const std::string& url, const std::string& problem,
                                    Cause cause) {
    EndPartAndCheckComplete(url, false);
    Log::Error("[ContentDataManager][DownloadRawFiles()] " + file.fileName + ": " + problem);
    engine::RunGuarded("[ContentDataManager] can't save the cache's manifest", [this] { store.SaveCacheManifest(); });
    Fail("[ContentDataManager][DownloadRawFiles()][DownloadToFile()] on download fail: 'isDownloaded = false', call: "
         "'OnContentLoadFail()'.",
         cause);
}

void ContentUpdate::EndContentDownloading() {
    if (IsAbandoned())
        return;
    // The content is complete even if the manifests can't be saved. In that case, the next start checks the files
    // again.
    engine::RunGuarded("[ContentDataManager][EndContentDownloading()] can't save the manifests",
                       [this] { store.ApplyManifest(manifest); });
    Log::Info("[ContentDataManager][EndContentDownloading()] Done! ");
    onComplete(std::move(files));
}

} // namespace cloud
