#include "engine/net/WebThread.h"

namespace engine {

namespace {

CURLM* InitializeCurl() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    return curl_multi_init();
}

} // namespace

/// Returns the only instance. It is never destroyed, because other threads may still send requests when the process
/// ends. Only its worker thread is stopped, before the libraries that this thread uses are shut down.
WebThread& WebThread::Get() {
    static auto* thread = new WebThread;
    static const std::unique_ptr<WorkerThread, void (*)(WorkerThread*)> end(
        &thread->worker, [](WorkerThread* worker) { worker->Stop(); });
    return *thread;
}

WebThread::WebThread()
    : multi(InitializeCurl(), curl_multi_cleanup), worker("web", [this](std::stop_token stop) { Run(stop); }) {}

void WebThread::Add(std::shared_ptr<WebRequestState> state) {
    {
        const std::lock_guard lock(mutex);
        newRequests.push_back(std::move(state));
    }
    curl_multi_wakeup(multi.get());
}

void WebThread::Run(std::stop_token stop) {
    const std::stop_callback wake(stop, [this] { curl_multi_wakeup(multi.get()); });
    while (!stop.stop_requested()) {
        StartNewTransfers();
        int running = 0;
        curl_multi_perform(multi.get(), &running);
        HandleFinishedTransfers();
        // Wait for network data, but at most 200 ms during transfers, to detect aborted and stalled ones quickly.
        curl_multi_poll(multi.get(), nullptr, 0, transfers.empty() ? 60'000 : 200, nullptr);
    }
    for (const auto& [handle, transfer] : transfers)
        curl_multi_remove_handle(multi.get(), handle);
    transfers.clear();
}

void WebThread::StartNewTransfers() {
    std::vector<std::shared_ptr<WebRequestState>> fresh;
    {
        const std::lock_guard lock(mutex);
        fresh.swap(newRequests);
    }
    for (auto& state : fresh) {
        const std::string url = state->url;
        auto transfer = std::make_unique<WebTransfer>(std::move(state));
        if (!transfer->TryStart(url))
            continue;
        CURL* handle = transfer->Handle();
        transfers.emplace(handle, std::move(transfer));
        curl_multi_add_handle(multi.get(), handle);
    }
}

void WebThread::HandleFinishedTransfers() {
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(multi.get(), &left)) {
        if (message->msg != CURLMSG_DONE)
            continue;
        CURL* handle = message->easy_handle;
        const CURLcode end = message->data.result;
        curl_multi_remove_handle(multi.get(), handle);
        if (transfers.at(handle)->TryRedirectOrComplete(end)) {
            curl_multi_add_handle(multi.get(), handle);
            curl_multi_wakeup(multi.get());
        } else {
            transfers.erase(handle);
        }
    }
}

} // namespace engine
