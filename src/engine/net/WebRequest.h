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

/// Seconds are real ones, whatever the clock's speed; only what is answered on this machine goes by the clock.
struct WebOptions {
    bool headOnly = false; ///< asks for the status alone, without a body
    double timeout = 0; ///< for the whole request; 0: as long as data keeps coming
    double connectTimeout = 15;
    long stallTimeout = 20; ///< with next to no data
    uint64_t maxSize = 4 << 20; ///< of the answer, in bytes: whoever expects more than a document says so
    std::string form{}; ///< sent along by POST: "a=1&b=2"
    std::filesystem::path saveTo{}; ///< streams a successful answer there, in place of the memory
};

/// One request to a web address. It runs by itself; look at it once a frame. Its end, by destruction, aborts it.
///
/// Addresses may be https, http on this machine only, app:// for files shipped with the application, and the schemes
/// of SetWebScheme. Redirects are held to the same rule. All of them need the phone's Network.
class WebRequest {
public:
    explicit WebRequest(std::string address, WebOptions options = {});
    ~WebRequest() { Abort(); }
    WebRequest(WebRequest&&) = default;
    WebRequest& operator=(WebRequest&& other);

    void Send();
    /// Ends it at once, as a network error.
    void Abort();

    bool IsDone() const;
    /// 0 to 1; stays at 0 while the size isn't known.
    float Progress() const;

    // The result, once it is done.

    bool IsNetworkError() const; ///< no complete answer: refused address, no connection, time-out, aborted, too large
    bool IsTooLarge() const; ///< the network has done its part, but there was more than expected
    bool IsHttpError() const; ///< answered with a status of 400 or more
    bool IsSuccess() const { return IsDone() && !IsNetworkError() && !IsHttpError(); }
    int ResponseCode() const; ///< 0 without an answer
    std::string Error() const;
    std::span<const uint8_t> Bytes() const;
    std::string_view Text() const;
    const std::string& Address() const;

private:
    std::shared_ptr<struct WebExchange> exchange;
};

/// Answers requests for scheme://path, on a worker thread: the content, or nothing where there is none (status 404).
using WebSource = std::function<std::optional<std::string>(const std::string& path)>;
void SetWebScheme(const std::string& scheme, WebSource source);

} // namespace engine
