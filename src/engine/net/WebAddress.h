#pragma once

#include <string>

namespace engine {

/// A parsed http or https URL.
struct WebAddress {
    std::string text; ///< the URL to request, with special characters escaped
    std::string problem; ///< why requests to the URL aren't allowed; empty if they are allowed
    bool secure = false;

    static WebAddress Parse(const std::string& address);
};

/// Escapes a value for a URL or a form: "a b" becomes "a%20b".
std::string Escaped(const std::string& text);
/// Reverses Escaped(): "a%20b" becomes "a b".
std::string Unescaped(const std::string& text);

} // namespace engine
