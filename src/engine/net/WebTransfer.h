#pragma once

#include "engine/net/WebRequestState.h"

#include <curl/curl.h>

#include <chrono>
#include <fstream>
#include <memory>
#include <string>

namespace engine {

/// A running request, including its redirects. Used only on the web thread.
class WebTransfer {
public:
    explicit WebTransfer(std::shared_ptr<WebRequestState> state);
    ~WebTransfer();
    WebTransfer(const WebTransfer&) = delete;

    CURL* Handle() const { return handle.get(); }

    /// Prepares the curl handle for a request to the URL. If the URL isn't allowed, or there is no network, ends the
    /// request with an error and returns false.
    bool TryStart(const std::string& text);
    /// Handles the end of a transfer. If the server redirects the request, prepares the curl handle for the new URL and
    /// returns true. Otherwise, completes the request and returns false.
    bool TryRedirectOrComplete(CURLcode end);

private:
    using Time = std::chrono::steady_clock;

    static size_t OnData(const char* data, size_t size, size_t count, void* self);
    static int OnProgress(void* self, curl_off_t total, curl_off_t received, curl_off_t, curl_off_t);

    void SetSpeedAndTimeouts();
    bool TryReceive(std::string_view data);
    void Complete(int code);
    void SaveFile();
    void Fail(const std::string& problem);

    std::shared_ptr<WebRequestState> state;
    std::unique_ptr<CURL, void (*)(CURL*)> handle;
    const Time::time_point began = Time::now();
    std::string problem; ///< why this class stopped the transfer; empty if it didn't
    std::string body;
    std::filesystem::path temporaryFile;
    std::ofstream output;
    uint64_t size = 0;
    int redirects = 0;
    bool secure = false;
};

} // namespace engine
