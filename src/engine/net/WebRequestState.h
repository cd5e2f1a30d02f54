#pragma once

#include "engine/net/WebRequest.h"

#include <atomic>
#include <mutex>

namespace engine {

struct WebResult {
    int code = 0;
    /// Reason why the response is missing or incomplete. Empty if a response arrived, even one with an HTTP error code.
    std::string error;
    std::string body;
    bool isTooLarge = false;

    static WebResult TooLarge(uint64_t limit) {
        return {0, "larger than " + std::to_string(limit) + " bytes", "", true};
    }
};

/// The state that a request shares with the thread that performs it. The first call to Finish() sets the result, and
/// later calls do nothing.
struct WebRequestState {
    WebRequestState(std::string url, WebOptions options) : url(std::move(url)), options(std::move(options)) {}

    void Finish(WebResult end) {
        const std::lock_guard lock(mutex);
        if (done)
            return;
        result = std::move(end);
        done = true;
    }

    const std::string url;
    const WebOptions options;
    std::atomic<bool> sent = false;
    std::atomic<bool> done = false;
    std::atomic<float> progress = 0;
    std::mutex mutex;
    WebResult result;
};

} // namespace engine
