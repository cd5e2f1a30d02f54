#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// Passwords and tokens, and what is kept in their place.
namespace backend::Secrets {

/// Argon2id, with its salt. It takes a good tenth of a second on purpose: never on the main thread.
std::string HashPassword(std::string_view password);
/// Takes as long for an empty hash, which no password fits.
bool IsPassword(const std::string& hash, std::string_view password);

/// 43 letters and digits, "-" and "_", which nobody can guess.
std::string NewToken();
/// What an identity provider hears first of a token, whose owner alone can show the token itself later.
std::string Challenge(std::string_view token);
/// What is stored of a token or an address: neither can be read back from it.
std::vector<uint8_t> Hash(std::string_view secret);

} // namespace backend::Secrets
