#pragma once

#include <cstdint>
#include <span>
#include <string>

namespace engine {

/// Returns the MD5 hash as 32 hexadecimal digits. MD5 isn't secure, so use it only to detect damaged files.
std::string Md5(std::span<const uint8_t> bytes);

} // namespace engine
