#pragma once

#include <string>

namespace cloud {

/// Generates random strings that bind an identity token to its request.
class NonceGenerator {
public:
    /// Letters, digits, "-", "." and "_". Throws std::invalid_argument for a length of 0 or less.
    static std::string GenerateRandomString(int length);
    /// Returns lower-case hexadecimal digits.
    static std::string GenerateSHA256NonceFromRawNonce(const std::string& rawNonce);
    static std::string Generate() { return GenerateSHA256NonceFromRawNonce(GenerateRandomString(32)); }
};

} // namespace cloud
