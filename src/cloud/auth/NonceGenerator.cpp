#include "cloud/auth/NonceGenerator.h"

#include "engine/core/Random.h"
#include "engine/core/Text.h"

#include <sodium.h>

#include <array>
#include <stdexcept>

namespace cloud {

std::string NonceGenerator::GenerateRandomString(int length) {
    constexpr std::string_view alphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijklmnopqrstuvwxyz-._";
    if (length <= 0)
        throw std::invalid_argument("Expected nonce to have positive length");
    std::string text;
    std::array<uint8_t, 16> bytes{};
    while (int(text.size()) < length) {
        engine::FillWithSecureRandom(bytes);
        for (const uint8_t byte : bytes)
            if (byte < alphabet.size() && int(text.size()) < length)
                text += alphabet[byte];
    }
    return text;
}

std::string NonceGenerator::GenerateSHA256NonceFromRawNonce(const std::string& rawNonce) {
    std::array<uint8_t, crypto_hash_sha256_BYTES> digest{};
    crypto_hash_sha256(digest.data(), reinterpret_cast<const uint8_t*>(rawNonce.data()), rawNonce.size());
    return engine::ToHex(digest);
}

} // namespace cloud
