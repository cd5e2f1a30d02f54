#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// Creates tokens, and hashes that are stored instead of passwords and tokens.
namespace backend::Secrets {

/// Returns an Argon2id hash with its salt. Takes more than a tenth of a second on purpose, so never call it on the main
/// thread.
std::string HashPassword(std::string_view password);
/// Returns true if the hash was made from this password. Returns false for an empty hash, but only after the usual
/// time. Otherwise the response time would reveal whether an account exists.
bool IsPassword(const std::string& hash, std::string_view password);

/// Returns 43 random characters: letters, digits, "-" and "_".
std::string NewToken();
/// Returns the PKCE code challenge for a token. The identity provider gets the challenge first and the token itself
/// later, as proof that both requests come from the same application.
std::string Challenge(std::string_view token);
/// Returns the hash that is stored instead of a token or an address. The original text can't be computed from the hash.
std::vector<uint8_t> Hash(std::string_view secret);

} // namespace backend::Secrets
