#include "cloud/WebRequestManager.h"

#include "engine/assets/BundleCache.h"
#include "engine/core/Files.h"
#include "engine/core/Worker.h"

namespace cloud {

using engine::BundleCache;

namespace {

void LogFailure(const engine::WebRequest& request) {
    engine::Log::Error("[WebRequestManager] request failed: '" + request.Error() + "' (url " + request.Url() + ").");
}

/// The path of a temporary file. The destructor deletes the file if it still exists.
struct TemporaryFile {
    explicit TemporaryFile(std::filesystem::path path) : path(std::move(path)) {}
    ~TemporaryFile() { engine::Delete(path); }
    TemporaryFile(const TemporaryFile&) = delete;

    const std::filesystem::path path;
};

WebRequestManager::Request MakeFileRequest(const std::string& url, uint64_t maxSize,
                                           const std::filesystem::path& file) {
    engine::WebOptions options;
    options.maxSize = maxSize;
    options.saveTo = file;
    return std::make_shared<engine::WebRequest>(url, options);
}

} // namespace

engine::Routine WebRequestManager::WebRequest(Request request, OnProgress onProgress, OnResponse onResponse,
                                              OnCancel onCancel, IsCancelled cancelationToken) {
    while (!BundleCache::Get().IsReady())
        co_await engine::NextFrame();
    request->Send();
    if (onProgress || cancelationToken)
        currentRequests.push_back(request);
    do {
        if (cancelationToken && cancelationToken())
            request->Abort();
        onProgress(request->Progress());
        co_await engine::NextFrame();
    } while (!request->IsDone());
    std::erase(currentRequests, request);
    onProgress(1);
    if (cancelationToken && cancelationToken())
        onCancel();
    else
        onResponse(request);
}

void WebRequestManager::DownloadToMemory(const std::string& fileURL, OnProgress onProgress,
                                         OnDownloadedData onDownloadComplete, bool logErrors) {
    const auto answer = [onDownloadComplete, logErrors](const Request& request) {
        if (request->IsSuccess())
            return onDownloadComplete(std::vector<uint8_t>(request->Bytes().begin(), request->Bytes().end()));
        if (logErrors)
            LogFailure(*request);
        onDownloadComplete(std::nullopt);
    };
    StartRoutine(WebRequest(std::make_shared<engine::WebRequest>(fileURL), std::move(onProgress), OnResponse(answer),
                            nullptr, {}));
}

void WebRequestManager::DownloadToFile(const std::string& fileURL, uint64_t maxSize,
                                       const std::filesystem::path& outputFilePath, OnProgress onProgress,
                                       OnFile onDownloadComplete, IsCancelled cancellationToken) {
    const auto answer = [onDownloadComplete, outputFilePath](const Request& request) {
        if (!request->IsSuccess())
            LogFailure(*request);
        onDownloadComplete(request, outputFilePath);
    };
    StartRoutine(WebRequest(MakeFileRequest(fileURL, maxSize, outputFilePath), std::move(onProgress),
                            OnResponse(answer), nullptr, std::move(cancellationToken)));
}

engine::Routine WebRequestManager::WebRequestBundle(std::string url, uint64_t maxSize, OnProgress onProgress,
                                                    OnBundle onResponse, OnCancel onCancel,
                                                    IsCancelled cancelationToken) {
    const auto file = std::make_shared<TemporaryFile>(BundleCache::Get().NewDownloadPath());
    const auto answer = [file, onResponse](const Request& request) {
        LoadedBundle bundle;
        if (request->IsSuccess())
            engine::RunGuarded("[WebRequestManager] can't load a bundle",
                               [&] { bundle = std::make_shared<engine::Bundle>(file->path); });
        else
            LogFailure(*request);
        onResponse(bundle);
    };
    return WebRequest(MakeFileRequest(url, maxSize, file->path), std::move(onProgress), OnResponse(answer),
                      std::move(onCancel), std::move(cancelationToken));
}

engine::Routine WebRequestManager::WebRequestBundle(std::string url, std::string hash, uint64_t maxSize,
                                                    OnProgress onProgress, OnBundle onResponse, OnCancel onCancel,
                                                    IsCancelled cancelled) {
    do
        co_await engine::NextFrame();
    while (!BundleCache::Get().IsReady());

    for (bool isFetched = false;; isFetched = true) {
        if (cancelled && cancelled()) {
            onCancel();
            co_return;
        }
        LoadedBundle bundle; // null if the bundle isn't cached, or is damaged; Load() deletes a damaged one
        engine::RunGuarded("[WebRequestManager] can't load a bundle",
                           [&] { bundle = BundleCache::Get().Load(url, hash); });
        if (bundle || isFetched) {
            onResponse(bundle);
            co_return;
        }

        const TemporaryFile file(BundleCache::Get().NewDownloadPath());
        const Request request = MakeFileRequest(url, maxSize, file.path);
        bool answered = false;
        const OnResponse answer([&answered](const Request&) { answered = true; });
        engine::Routine transfer = WebRequest(request, onProgress, answer, onCancel, cancelled);
        co_await std::move(transfer);
        if (!answered)
            co_return;
        if (!request->IsSuccess()) {
            LogFailure(*request);
            continue;
        }
        const auto stored = std::make_shared<std::optional<engine::TaskResult>>();
        engine::StartTask(
            {}, [url, hash, path = file.path](std::stop_token) { BundleCache::Get().Store(url, hash, path); },
            [stored](const engine::TaskResult& result) { *stored = result; });
        while (!*stored)
            co_await engine::NextFrame();
        if ((*stored)->error)
            engine::Log::Error("[WebRequestManager] can't store a downloaded bundle: '" +
                               engine::ErrorText((*stored)->error) + "' (url " + url + ").");
    }
}

void WebRequestManager::ClearRequestQueue() {
    for (const Request& request : currentRequests)
        request->Abort();
    currentRequests.clear();
    StopAllRoutines();
}

} // namespace cloud
