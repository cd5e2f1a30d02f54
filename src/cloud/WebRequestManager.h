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

/// Runs the application's downloads, side by side, and tells each caller the end once. Nothing is repeated. All
/// callbacks come in a frame on the main thread, and any may be left out.
class WebRequestManager : public framework::InitialazableSingletonBehaviour<WebRequestManager> {
public:
    using Request = std::shared_ptr<engine::WebRequest>;
    using LoadedBundle = std::shared_ptr<const engine::Bundle>;
    using OnProgress = engine::Callback<float>; ///< 0 to 1
    using OnMemory = engine::Callback<const std::optional<std::vector<uint8_t>>&>; ///< nothing: it failed
    using OnBundle = engine::Callback<const LoadedBundle&>; ///< none: it failed
    using OnResponse = engine::Callback<const Request&>;
    using OnFile = engine::Callback<const Request&, const std::filesystem::path&>;
    using OnCancel = engine::Callback<>;
    using IsCancelled = std::function<bool()>; ///< asked every frame; true ends the request, and only OnCancel comes

    void DownloadToMemory(const std::string& fileURL, OnProgress onProgress, OnMemory onDownloadComplete,
                          bool logErrors);
    // Files may be large, so each comes with the most bytes that are expected of it.

    /// The file is there whole, or not at all.
    void DownloadToFile(const std::string& fileURL, uint64_t maxSize, const std::filesystem::path& outputFilePath,
                        OnProgress onProgress, OnFile onDownloadComplete, IsCancelled cancellationToken = {});

    /// The bundle of that version, from the cache or else from the network; mounted. One whose bytes don't fit its
    /// version is refused.
    void DownloadAssetBundle(const std::string& url, const std::string& hash, uint64_t maxSize, OnProgress onProgress,
                             OnBundle onResponse, OnCancel onCancel, IsCancelled cancellationToken) {
        StartRoutine(WebRequestBundle(url, hash, maxSize, std::move(onProgress), std::move(onResponse),
                                      std::move(onCancel), std::move(cancellationToken)));
    }
    /// Neither looked for in the cache nor kept there, nor mounted.
    void DownloadAssetBundleWithoutCache(const std::string& uri, uint64_t maxSize, OnProgress onProgress,
                                         OnBundle onResponse, OnCancel onCancel, IsCancelled cancellationToken) {
        StartRoutine(WebRequestBundle(uri, maxSize, std::move(onProgress), std::move(onResponse), std::move(onCancel),
                                      std::move(cancellationToken)));
    }

    // The routines that see a request through, for the caller to start.

    engine::Routine WebRequestBundle(std::string url, std::string hash, uint64_t maxSize, OnProgress onProgress,
                                     OnBundle onResponse, OnCancel onCancel, IsCancelled cancelationToken);
    engine::Routine WebRequestBundle(std::string url, uint64_t maxSize, OnProgress onProgress, OnBundle onResponse,
                                     OnCancel onCancel, IsCancelled cancelationToken);

    engine::Routine WebRequest(Request request, OnProgress onProgress, OnResponse onResponse, OnCancel onCancel,
                               IsCancelled cancelationToken);

    /// Ends everything that runs; its callers hear nothing more.
    void ClearRequestQueue();

protected:
    void Init() override {}
    void Destroy() override { ClearRequestQueue(); }

private:
    std::vector<Request> currentRequests;
};

} // namespace cloud
