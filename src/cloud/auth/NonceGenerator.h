#pragma once

#include <string>

namespace cloud {

/// Random texts that tie an identity token to the request for it.
class NonceGenerator {
public:
    /// Letters, digits, "-", "." and "_". Throws std::invalid_argument for a length of 0 or less.
    static std::string GenerateRandomString(int length);
    /// Lower-case hexadecimal digits.
    static std::string GenerateSHA256NonceFromRawNonce(const std::string& rawNonce);
    static std::string Generate() { return GenerateSHA256NonceFromRawNonce(GenerateRandomString(32)); }
};

} // namespace cloud
