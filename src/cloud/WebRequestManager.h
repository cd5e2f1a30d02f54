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

/// Runs the application's downloads in parallel. Reports each result once and never retries. Callbacks run on the main
/// thread, and each may be null.
class WebRequestManager : public framework::InitialazableSingletonBehaviour<WebRequestManager> {
public:
    using Request = std::shared_ptr<engine::WebRequest>;
    using LoadedBundle = std::shared_ptr<const engine::Bundle>;
    using OnProgress = engine::Callback<float>; ///< 0 to 1
    using OnMemory = engine::Callback<const std::optional<std::vector<uint8_t>>&>; ///< nullopt on failure
    using OnBundle = engine::Callback<const LoadedBundle&>; ///< null on failure
    using OnResponse = engine::Callback<const Request&>;
    using OnFile = engine::Callback<const Request&, const std::filesystem::path&>;
    using OnCancel = engine::Callback<>;
    /// Polled every frame. True aborts the request and calls OnCancel instead of the result callback.
    using IsCancelled = std::function<bool()>;

    void DownloadToMemory(const std::string& fileURL, OnProgress onProgress, OnMemory onDownloadComplete,
                          bool logErrors);
    // `maxSize` is the expected size in bytes; a larger download fails.

    /// Never leaves a partial output file.
    void DownloadToFile(const std::string& fileURL, uint64_t maxSize, const std::filesystem::path& outputFilePath,
                        OnProgress onProgress, OnFile onDownloadComplete, IsCancelled cancellationToken = {});

    /// Loads and mounts this version of a bundle, from the cache or else from the network. Refuses a download whose
    /// digest doesn't match `hash`.
    void DownloadAssetBundle(const std::string& url, const std::string& hash, uint64_t maxSize, OnProgress onProgress,
                             OnBundle onResponse, OnCancel onCancel, IsCancelled cancellationToken) {
        StartRoutine(WebRequestBundle(url, hash, maxSize, std::move(onProgress), std::move(onResponse),
                                      std::move(onCancel), std::move(cancellationToken)));
    }
    /// Downloads the bundle without using the cache, and doesn't mount it.
    void DownloadAssetBundleWithoutCache(const std::string& uri, uint64_t maxSize, OnProgress onProgress,
                                         OnBundle onResponse, OnCancel onCancel, IsCancelled cancellationToken) {
        StartRoutine(WebRequestBundle(uri, maxSize, std::move(onProgress), std::move(onResponse), std::move(onCancel),
                                      std::move(cancellationToken)));
    }

    // Routines that run one request each. The caller starts them.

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
