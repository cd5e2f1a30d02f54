#include "cloud/content/ContentLoad.h"

#include "cloud/WebRequestManager.h"
#include "engine/assets/BundleCache.h"
#include "engine/core/Files.h"
#include "engine/core/Format.h"
#include "framework/Utility.h"

namespace cloud {

namespace Log = engine::Log;
using engine::BundleCache;
using engine::Culture;

void ContentLoad::RunOrFail(const std::function<void()>& work) const {
    try {
        work();
    } catch (...) {
        Fail("[ContentDataManager] can't load the content: " + engine::ErrorText(),
             engine::IsFull(engine::DataFolder()) ? Cause::DiskFull : Cause::Connection);
    }
}

void ContentLoad::InitProgress(const std::vector<Part>& parts, int64_t bytesToFetch, bool isContent) {
    partCount = parts.size();
    endedPartCount = 0;
    std::vector<int64_t> sizes;
    std::vector<std::string> urls;
    for (const Part& part : parts) {
        sizes.push_back(part.size);
        urls.push_back(part.url);
    }
    events.OnContentLoadProgressMainInit.Raise(sizes, urls, bytesToFetch, isContent);
}

void ContentLoad::ReportProgress(const std::string& url, float progress) const {
    events.OnContentLoadProgressSecond.Raise(url, progress);
}

bool ContentLoad::EndPartAndCheckComplete(const std::string& url, bool isLoaded) {
    ++endedPartCount;
    hasFailed = hasFailed || !isLoaded;
    const bool isLast = endedPartCount == partCount;
    events.OnContentLoadProgressMain.Raise(url, float(endedPartCount) / float(partCount));
    return isLast && !hasFailed && !IsAbandoned(); // an event handler may have abandoned this load
}

std::string ContentLoad::ElapsedTimeText() const {
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - began;
    return "Stopwatch TotalSeconds: " + engine::NumberText(time.count(), "0.###", Culture::Invariant());
}

void ContentLoad::LoadBundles(const std::vector<records::AssetBundleMetadata>& bundles,
                              const records::ContentManifest& manifest, bool isContent) {
    int64_t bytesToFetch = 0;
    std::vector<Part> parts;
    for (const auto& bundle : bundles) {
        parts.push_back({ContentStore::GetAssetBundleUri(manifest, bundle), bundle.fileSize});
        const std::string version = bundle.assetBundleName + " " + bundle.hash;
        if (BundleCache::Get().TryDeleteOtherVersions(bundle.assetBundleName, bundle.hash))
            Log::Info(BundleLogTag() + ("DONE - " + version));
        else
            Log::Error(BundleLogTag() + ("CANT - " + version));
        if (!BundleCache::Get().IsCached(bundle.assetBundleName, bundle.hash))
            bytesToFetch += bundle.fileSize;
    }
    Log::Info(bytesToFetch > 0 ? "[ContentDataManager][GetTargetDownloadDataSize()] Target (Asset Bundle): Load '" +
                                     std::to_string(bytesToFetch) + "' byte over network."
                               : "[ContentDataManager][GetTargetDownloadDataSize()] Target (Asset Bundle): Load all "
                                 "from cache.");
    if (bytesToFetch > 0 && !CheckFreeSpace(bytesToFetch))
        return;

    InitProgress(parts, bytesToFetch, isContent);
    const auto isEnded = [this, lifetime = Lifetime()] { return lifetime.expired() || IsCancelled(); };
    for (size_t i = 0; i < bundles.size(); ++i) {
        const std::string& url = parts[i].url;
        Log::Info(BundleLogTag() + std::string(isContent ? "Start app ('" : "Start game ('") + bundles[i].projectName +
                  "') Asset Bundle " + (bytesToFetch > 0 ? "download" : "loading from cache") + ", bundleURL: '" + url +
                  "'.");
        WebRequestManager::Instance()->DownloadAssetBundle(
            url, bundles[i].hash, uint64_t(bundles[i].fileSize),
            {this, [this, url](float progress) { ReportProgress(url, progress); }},
            {this, [this, url, metadata = bundles[i]](
                       const WebRequestManager::LoadedBundle& bundle) { OnBundleResult(metadata, url, bundle); }},
            {this, [this] { OnCancelled(); }}, isEnded);
    }
}

void ContentLoad::OnBundleResult(const records::AssetBundleMetadata& metadata, const std::string& url,
                                 const std::shared_ptr<const engine::Bundle>& bundle) {
    if (bundle)
        fetchedBundles.push_back({metadata, bundle});
    const bool isComplete = EndPartAndCheckComplete(url, bundle != nullptr);
    if (hasFailed)
        UnloadFetchedBundles();
    if (!bundle)
        return Fail(BundleFailureText());
    if (!isComplete)
        return;
    // Clear `fetchedBundles`, which would otherwise keep bundles in memory after they are unloaded.
    for (const FetchedBundle& each : std::exchange(fetchedBundles, {})) {
        const std::string& name = each.metadata.assetBundleName;
        loadedBundles.insert_or_assign(name, AssetBundleWrapper(name, each.bundle));
        store.AddCacheEntry(each.metadata);
    }
    Log::Info(BundleLogTag() + ElapsedTimeText());
    RunOrFail([this] { OnBundlesLoaded(); });
}

void ContentLoad::UnloadFetchedBundles() {
    for (const FetchedBundle& each : fetchedBundles)
        BundleCache::Get().Unload(each.metadata.assetBundleName);
    fetchedBundles.clear();
}

bool ContentLoad::CheckFreeSpace(int64_t totalTargetSizeForDownload) const {
    using framework::Utility;
    const int64_t free = Utility::GetPersistentDataFreeSpaceInMB() * 1'048'576;
    const auto readable = [](int64_t bytes) {
        const auto [number, unit] = Utility::HumanRedableSizeFromBytes(bytes);
        return "'" + std::to_string(bytes) + "' byte (" + number + ", " + unit + ")";
    };
    const std::string info =
        "totalTargetSizeForDownload: " + readable(totalTargetSizeForDownload) + ", free space: " + readable(free);
    if (free >= totalTargetSizeForDownload) {
        Log::Info("[ContentDataManager][CheckFreeSpace()] " + info);
        return true;
    }
    Log::Error("[ContentDataManager][CheckFreeSpace()] No free disk space on device. diskSpaceInfo: '" + info + "'.");
    events.Fail({"No free disk space on device", {totalTargetSizeForDownload, free}});
    return false;
}

} // namespace cloud
