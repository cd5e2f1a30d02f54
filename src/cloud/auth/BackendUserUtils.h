#pragma once

#include "backend/interfaces/IAccounts.h"
#include "records/User.h"

#include <optional>
#include <string>
#include <vector>

namespace cloud {

/// Converts the backend's user to the application's records.
class BackendUserUtils {
public:
    using BackendUser = std::optional<backend::Account>;

    static constexpr const char* appleProviderId = backend::ProviderId::apple;

    /// Returns the id of the identity provider for this sign-in method, or "no provider" if the backend doesn't support
    /// the method.
    static std::string GetProviderId(records::AuthType type);
    /// Returns the user's data at the identity provider for this sign-in method, or nullopt if there is none.
    static std::optional<backend::ProviderProfile> GetCurentUserDataFromProvider(const BackendUser& user,
                                                                                 records::AuthType type);
    static bool CheckProviderExists(const BackendUser& user, records::AuthType type);
    /// Returns the ids of the supported identity providers linked to the user's account, or nullopt if there is no
    /// user.
    static std::optional<std::vector<std::string>> GetProviderIds(const BackendUser& user);
    /// Replaces an empty string with "-".
    static std::string GetCorrectString(const std::string& value) { return value.empty() ? "-" : value; }
    static records::User GetUserFromBackendUser(const BackendUser& user);

    /// Shortens personal data to its first character. Use it for log messages.
    static std::string Mask(const std::string& text);
};

} // namespace cloud
