#pragma once

#include <string>

namespace cloud {

/// Generates random strings that bind an identity token to its request.
class NonceGenerator {
public:
    /// Returns `length` random characters: letters, digits, "-", "." and "_". Throws std::invalid_argument if `length`
    /// isn't positive.
    static std::string GenerateRandomString(int length);
    /// Returns the SHA-256 hash in lower-case hexadecimal digits.
    static std::string GenerateSHA256NonceFromRawNonce(const std::string& rawNonce);
    static std::string Generate() { return GenerateSHA256NonceFromRawNonce(GenerateRandomString(32)); }
};

} // namespace cloud
