#pragma once

#include <cstdint>
#include <span>
#include <string>

namespace engine {

/// Returns the hash as 32 hexadecimal digits. Use it only to detect damaged files.
std::string Md5(std::span<const uint8_t> bytes);

} // namespace engine
