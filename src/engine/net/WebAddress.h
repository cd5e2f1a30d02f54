#pragma once

#include <string>

namespace engine {

/// An http or https address, taken apart.
struct WebAddress {
    std::string text; ///< as it goes to the server, special characters escaped
    std::string problem; ///< why it may not be asked; empty when it may
    bool secure = false;

    static WebAddress Parse(const std::string& address);
};

/// "a b" as "a%20b", fit for one value in an address or a form.
std::string Escaped(const std::string& text);
/// "a%20b" as "a b".
std::string Unescaped(const std::string& text);

} // namespace engine
