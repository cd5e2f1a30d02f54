#include "engine/assets/Digest.h"

#include "engine/core/Text.h"

#include <openssl/evp.h>

#include <array>

namespace engine {

std::string Md5(std::span<const uint8_t> bytes) {
    std::array<uint8_t, 16> sum{};
    EVP_Digest(bytes.data(), bytes.size(), sum.data(), nullptr, EVP_md5(), nullptr);
    return ToHex(sum);
}

} // namespace engine
