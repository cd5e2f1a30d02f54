#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace engine {

/// Options of a request. Timeouts are measured in real time. For URLs that the application serves itself, only
/// `timeout` applies, and it is measured by the class Clock, which can run faster than real time.
struct WebOptions {
    bool headOnly = false; ///< sends a HEAD request; the response has no body
    double timeout = 0; ///< seconds for the whole request; if 0, there is no limit while data keeps arriving
    double connectTimeout = 15;
    long stallTimeout = 20; ///< seconds with almost no data before the request fails
    uint64_t maxSize = 4 << 20; ///< maximum response size in bytes; increase it to download files
    /// Form data such as "a=1&b=2". If set, the request is a POST, and a redirect counts as a response without a body.
    std::string form{};
    std::filesystem::path saveTo{}; ///< if set, a successful response is written to this file, not to memory
};

/// A request to a URL. It runs in the background: check IsDone() once per frame. The destructor aborts it.
///
/// Allowed URLs are https, http to this machine, app:// for files shipped with the application, and the schemes that
/// were registered with RegisterWebScheme(). Redirects may lead only to the allowed https and http URLs. The class
/// Network can simulate a slow or missing connection, which affects all requests.
class WebRequest {
public:
    explicit WebRequest(std::string url, WebOptions options = {});
    ~WebRequest() { Abort(); }
    WebRequest(WebRequest&&) = default;
    WebRequest& operator=(WebRequest&& other);

    void Send();
    /// Ends the request at once, with a network error.
    void Abort();

    bool IsDone() const;
    /// Returns the received fraction of the response, from 0 to 1. Stays at 0 while the response's size is unknown.
    float Progress() const;

    // The result. Valid after IsDone() has returned true.

    /// Returns true if there is no complete response: the URL isn't allowed, there is no connection, or the request
    /// timed out, was aborted, returned too much data or couldn't write the response to `saveTo`.
    bool IsNetworkError() const;
    bool IsTooLarge() const; ///< true if the response exceeds `maxSize`
    bool IsHttpError() const; ///< true if the server replied with a status of 400 or more
    bool IsSuccess() const { return IsDone() && !IsNetworkError() && !IsHttpError(); }
    int ResponseCode() const; ///< HTTP status, or 0 if there is no response
    std::string Error() const;
    std::span<const uint8_t> Bytes() const;
    std::string_view Text() const;
    const std::string& Url() const;

private:
    std::shared_ptr<struct WebRequestState> state;
};

/// Returns the content for scheme://path, or nullopt for a 404 response. Called on a worker thread.
using WebSchemeHandler = std::function<std::optional<std::string>(const std::string& path)>;
void RegisterWebScheme(const std::string& scheme, WebSchemeHandler handler);

} // namespace engine
