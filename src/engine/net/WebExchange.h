#pragma once

#include "engine/net/WebRequest.h"

#include <atomic>
#include <mutex>

namespace engine {

struct WebResult {
    int code = 0;
    std::string error; ///< set without a complete answer
    std::string body;
    bool isTooLarge = false;

    static WebResult TooLarge(uint64_t limit) {
        return {0, "larger than " + std::to_string(limit) + " bytes", "", true};
    }
};

/// What a request and the thread that serves it share. The first result counts and never changes again.
struct WebExchange {
    WebExchange(std::string address, WebOptions options) : address(std::move(address)), options(std::move(options)) {}

    void Finish(WebResult end) {
        const std::lock_guard lock(mutex);
        if (done)
            return;
        result = std::move(end);
        done = true;
    }

    const std::string address;
    const WebOptions options;
    std::atomic<bool> sent = false;
    std::atomic<bool> done = false;
    std::atomic<float> progress = 0;
    std::mutex mutex;
    WebResult result;
};

} // namespace engine
