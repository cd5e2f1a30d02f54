#pragma once

#include <map>
#include <stop_token>
#include <string>

namespace backend {

/// Receives the redirect with which a browser returns from a sign-in. Accepts connections from this machine only.
class RedirectListener {
public:
    RedirectListener();
    ~RedirectListener();
    RedirectListener(const RedirectListener&) = delete;

    std::string Address() const { return "http://127.0.0.1:" + std::to_string(port) + "/"; }

    /// Returns the parameters of the first request that has this `state`, and refuses all others. Throws Failure when
    /// it is stopped, or after some minutes.
    std::map<std::string, std::string> Wait(const std::string& state, std::stop_token stop);

private:
    int listener = -1;
    int port = 0;
};

} // namespace backend
