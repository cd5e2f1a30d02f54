#pragma once

#include <string>
#include <string_view>

namespace cloud {

/// Resolves escape sequences such as "\n" and "\u00e9". Any other character after a backslash stands for itself. Throws
/// std::invalid_argument for an incomplete sequence.
std::string Unescape(std::string_view text);

} // namespace cloud
