#pragma once

#include <map>
#include <stop_token>
#include <string>

namespace backend {

/// Hears on this machine alone where a browser is led at the end of a sign-in.
class RedirectListener {
public:
    RedirectListener();
    ~RedirectListener();
    RedirectListener(const RedirectListener&) = delete;

    std::string Address() const { return "http://127.0.0.1:" + std::to_string(port) + "/"; }

    /// The parameters of the first visit that brings this `state`; any other visitor is sent away. Throws Failure when
    /// it is stopped, or after some minutes.
    std::map<std::string, std::string> Wait(const std::string& state, std::stop_token stop);

private:
    int listener = -1;
    int port = 0;
};

} // namespace backend
