#include "backend/common/Secrets.h"

#include "backend/common/Failure.h"

#include <sodium.h>

#include <array>
#include <span>

namespace backend::Secrets {

namespace {

void InitSodium() {
    static const bool started = sodium_init() >= 0;
    if (!started)
        throw Failure(ErrorCode::StorageFailed, "no secure random numbers are available");
}

std::string ToBase64Url(std::span<const uint8_t> bytes) {
    constexpr int variant = sodium_base64_VARIANT_URLSAFE_NO_PADDING;
    std::string text(sodium_base64_ENCODED_LEN(bytes.size(), variant), '\0');
    sodium_bin2base64(text.data(), text.size(), bytes.data(), bytes.size(), variant);
    text.pop_back(); // removes the terminating zero
    return text;
}

} // namespace

std::string HashPassword(std::string_view password) {
    InitSodium();
    std::array<char, crypto_pwhash_STRBYTES> hash{};
    if (crypto_pwhash_str(hash.data(), password.data(), password.size(), crypto_pwhash_OPSLIMIT_INTERACTIVE,
                          crypto_pwhash_MEMLIMIT_INTERACTIVE) != 0)
        throw Failure(ErrorCode::StorageFailed, "not enough memory to hash a password");
    return hash.data();
}

bool VerifyPassword(const std::string& hash, std::string_view password) {
    InitSodium();
    static const std::string nobodys = HashPassword(NewToken());
    const std::string& compared = hash.empty() ? nobodys : hash;
    return crypto_pwhash_str_verify(compared.c_str(), password.data(), password.size()) == 0 && !hash.empty();
}

std::string NewToken() {
    InitSodium();
    std::array<uint8_t, 32> bytes{};
    randombytes_buf(bytes.data(), bytes.size());
    return ToBase64Url(bytes);
}

std::string PkceChallenge(std::string_view token) {
    std::array<uint8_t, crypto_hash_sha256_BYTES> digest{};
    crypto_hash_sha256(digest.data(), reinterpret_cast<const uint8_t*>(token.data()), token.size());
    return ToBase64Url(digest);
}

std::vector<uint8_t> Hash(std::string_view secret) {
    InitSodium();
    std::vector<uint8_t> hash(crypto_generichash_BYTES);
    crypto_generichash(hash.data(), hash.size(), reinterpret_cast<const uint8_t*>(secret.data()), secret.size(),
                       nullptr, 0);
    return hash;
}

} // namespace backend::Secrets
