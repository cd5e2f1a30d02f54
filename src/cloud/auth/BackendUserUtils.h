#pragma once

#include "backend/IAccounts.h"
#include "records/User.h"

#include <optional>
#include <string>
#include <vector>

namespace cloud {

/// The service's user as the application's records see them.
class BackendUserUtils {
public:
    using BackendUser = std::optional<backend::Account>;

    static constexpr const char* appleProviderId = backend::ProviderId::apple;

    static std::string GetProviderId(records::AuthType type); ///< "no provider" for kinds that the service doesn't know
    /// What the provider of that kind says about the user.
    static std::optional<backend::ProviderRecord> GetCurentUserDataFromProvider(const BackendUser& user,
                                                                                records::AuthType type);
    static bool CheckProviderExists(const BackendUser& user, records::AuthType type);
    /// The known providers that the user has, in the order of their records. None without a user.
    static std::optional<std::vector<std::string>> GetProviderIds(const BackendUser& user);
    /// "-" for an empty text.
    static std::string GetCorrectString(const std::string& value) { return value.empty() ? "-" : value; }
    static records::User GetUserFromBackendUser(const BackendUser& user);

    /// For the log: enough to tell two texts apart, and not who they belong to.
    static std::string Masked(const std::string& text);
};

} // namespace cloud
