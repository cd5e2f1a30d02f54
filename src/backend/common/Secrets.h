#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// Creates random tokens. Hashes passwords and tokens, because only their hashes are stored in the database.
namespace backend::Secrets {

/// Returns an Argon2id hash with its salt. Takes more than a tenth of a second on purpose, so never call it on the main
/// thread.
std::string HashPassword(std::string_view password);
/// Returns true if the hash was made from this password. Returns false if the hash is empty, but takes as long as for a
/// real hash. Otherwise, the response time would reveal whether an account exists.
bool VerifyPassword(const std::string& hash, std::string_view password);

/// Returns 43 random characters: letters, digits, "-" and "_".
std::string NewToken();
/// Returns the PKCE code challenge for a token. The identity provider gets the challenge first and the token itself
/// later, as proof that both requests come from the same application.
std::string PkceChallenge(std::string_view token);
/// Returns the hash that is stored instead of a token or an e-mail address.
std::vector<uint8_t> Hash(std::string_view secret);

} // namespace backend::Secrets
