#pragma once

#include "engine/assets/Bundle.h"
#include "engine/net/WebRequest.h"
#include "framework/InitialazableSingletonBehaviour.h"

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace cloud {

/// Runs the application's downloads in parallel. Reports each result once, and never retries. Callbacks run on the main
/// thread, and each may be null.
class WebRequestManager : public framework::InitialazableSingletonBehaviour<WebRequestManager> {
public:
    using Request = std::shared_ptr<engine::WebRequest>;
    using LoadedBundle = std::shared_ptr<const engine::Bundle>;
    using OnProgress = engine::Callback<float>; ///< receives the progress from 0 to 1
    /// Receives the downloaded data, or nullopt if the download failed.
    using OnDownloadedData = engine::Callback<const std::optional<std::vector<uint8_t>>&>;
    using OnBundle = engine::Callback<const LoadedBundle&>; ///< receives null if loading failed
    using OnResponse = engine::Callback<const Request&>;
    using OnFile = engine::Callback<const Request&, const std::filesystem::path&>;
    using OnCancel = engine::Callback<>;
    /// Called every frame. If it returns true, the request is aborted, and OnCancel is called instead of the callback
    /// for the result.
    using IsCancelled = std::function<bool()>;

    void DownloadToMemory(const std::string& fileURL, OnProgress onProgress, OnDownloadedData onDownloadComplete,
                          bool logErrors);
    // In the functions below, `maxSize` is the expected size in bytes. A larger download fails.

    /// Downloads a file. If the download fails, no partial file is left.
    void DownloadToFile(const std::string& fileURL, uint64_t maxSize, const std::filesystem::path& outputFilePath,
                        OnProgress onProgress, OnFile onDownloadComplete, IsCancelled cancellationToken = {});

    /// Loads and mounts the bundle version with the digest `hash`. Downloads it if it isn't cached. Fails if the
    /// downloaded file has a different digest.
    void DownloadAssetBundle(const std::string& url, const std::string& hash, uint64_t maxSize, OnProgress onProgress,
                             OnBundle onResponse, OnCancel onCancel, IsCancelled cancellationToken) {
        StartRoutine(WebRequestBundle(url, hash, maxSize, std::move(onProgress), std::move(onResponse),
                                      std::move(onCancel), std::move(cancellationToken)));
    }
    /// Downloads a bundle without using the cache, and doesn't mount it.
    void DownloadAssetBundleWithoutCache(const std::string& uri, uint64_t maxSize, OnProgress onProgress,
                                         OnBundle onResponse, OnCancel onCancel, IsCancelled cancellationToken) {
        StartRoutine(WebRequestBundle(uri, maxSize, std::move(onProgress), std::move(onResponse), std::move(onCancel),
                                      std::move(cancellationToken)));
    }

    // Each of these routines runs one request. Run them with StartRoutine().

    engine::Routine WebRequestBundle(std::string url, std::string hash, uint64_t maxSize, OnProgress onProgress,
                                     OnBundle onResponse, OnCancel onCancel, IsCancelled cancelationToken);
    engine::Routine WebRequestBundle(std::string url, uint64_t maxSize, OnProgress onProgress, OnBundle onResponse,
                                     OnCancel onCancel, IsCancelled cancelationToken);

    engine::Routine WebRequest(Request request, OnProgress onProgress, OnResponse onResponse, OnCancel onCancel,
                               IsCancelled cancelationToken);

    /// Aborts all requests without calling their callbacks.
    void ClearRequestQueue();

protected:
    void Init() override {}
    void Destroy() override { ClearRequestQueue(); }

private:
    std::vector<Request> currentRequests;
};

} // namespace cloud
