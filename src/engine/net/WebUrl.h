#pragma once

#include <string>

namespace engine {

/// A parsed http or https URL.
struct WebUrl {
    std::string text; ///< the URL to request, with special characters escaped
    std::string problem; ///< why requests to the URL aren't allowed; empty if they are allowed
    bool secure = false;

    static WebUrl Parse(const std::string& text);
};

/// Escapes a value for a URL or a form: "a b" becomes "a%20b".
std::string PercentEncode(const std::string& text);
/// Reverses PercentEncode(): "a%20b" becomes "a b".
std::string PercentDecode(const std::string& text);

} // namespace engine
