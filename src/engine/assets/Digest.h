#pragma once

#include <cstdint>
#include <span>
#include <string>

namespace engine {

/// As 32 hexadecimal digits. It tells a damaged file from a sound one.
std::string Md5(std::span<const uint8_t> bytes);

} // namespace engine
