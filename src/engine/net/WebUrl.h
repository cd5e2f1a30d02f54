#pragma once

#include <string>

namespace engine {

/// A parsed URL. Requests are only allowed to https URLs, and to http URLs of this machine.
struct WebUrl {
    std::string text; ///< the URL to request, with special characters escaped
    std::string problem; ///< why requests to the URL aren't allowed; empty if they are allowed
    bool secure = false;
    bool isLocal = false; ///< true if the host is this machine, which a proxy couldn't reach

    static WebUrl Parse(const std::string& text);
};

/// Escapes a value for a URL or a form: "a b" becomes "a%20b".
std::string PercentEncode(const std::string& text);
/// Reverses PercentEncode(): "a%20b" becomes "a b".
std::string PercentDecode(const std::string& text);

} // namespace engine
