#pragma once

#include <map>
#include <stop_token>
#include <string>

namespace backend {

/// Receives the browser's redirect at the end of a sign-in. Accepts connections from this machine only.
class RedirectListener {
public:
    RedirectListener();
    ~RedirectListener();
    RedirectListener(const RedirectListener&) = delete;

    std::string Url() const { return "http://127.0.0.1:" + std::to_string(port) + "/"; }

    /// Waits for a request with this `state`, and returns its parameters. Refuses all other requests. Throws Failure if
    /// `stop` is requested, or after five minutes.
    std::map<std::string, std::string> Wait(const std::string& state, std::stop_token stop);

private:
    int listener = -1;
    int port = 0;
};

} // namespace backend
