#pragma once

#include <string>
#include <string_view>

namespace cloud {

/// "\\n" as a new line, "\\t", "\\u00e9" and so on; any other sign after a backslash stands for itself. Throws
/// std::invalid_argument for an escape that isn't whole.
std::string Unescape(std::string_view text);

} // namespace cloud
