#pragma once

#include "backend/IAccounts.h"
#include "records/User.h"

#include <optional>
#include <string>
#include <vector>

namespace cloud {

/// Converts the service's user to the application's records.
class BackendUserUtils {
public:
    using BackendUser = std::optional<backend::Account>;

    static constexpr const char* appleProviderId = backend::ProviderId::apple;

    /// Returns the id of the provider, or "no provider" if the service doesn't support this type.
    static std::string GetProviderId(records::AuthType type);
    /// Returns the user's data at this provider, or nullopt if there is none.
    static std::optional<backend::ProviderRecord> GetCurentUserDataFromProvider(const BackendUser& user,
                                                                                records::AuthType type);
    static bool CheckProviderExists(const BackendUser& user, records::AuthType type);
    /// Returns the ids of the user's known providers, in the order of the account's records. Returns nullopt if there
    /// is no user.
    static std::optional<std::vector<std::string>> GetProviderIds(const BackendUser& user);
    /// Replaces an empty string with "-".
    static std::string GetCorrectString(const std::string& value) { return value.empty() ? "-" : value; }
    static records::User GetUserFromBackendUser(const BackendUser& user);

    /// Shortens personal data to its first character. Use it for log messages.
    static std::string Masked(const std::string& text);
};

} // namespace cloud
