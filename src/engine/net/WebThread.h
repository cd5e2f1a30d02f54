#pragma once

#include "engine/core/Worker.h"
#include "engine/net/WebTransfer.h"

#include <memory>
#include <mutex>
#include <stop_token>
#include <unordered_map>
#include <vector>

namespace engine {

/// Runs all web transfers concurrently, on one thread that starts with the first request.
class WebThread {
public:
    static WebThread& Get();

    void Add(std::shared_ptr<WebRequestState> state);

private:
    WebThread();
    void Run(std::stop_token stop);
    void StartNewTransfers();
    void HandleFinishedTransfers();

    std::mutex mutex;
    std::vector<std::shared_ptr<WebRequestState>> newRequests;
    std::unique_ptr<CURLM, CURLMcode (*)(CURLM*)> multi;
    std::unordered_map<CURL*, std::unique_ptr<WebTransfer>> transfers;
    WorkerThread worker; ///< must be the last member, because its thread uses the others until it ends
};

} // namespace engine
