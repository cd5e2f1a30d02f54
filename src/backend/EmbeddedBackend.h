#pragma once

#include "backend/accounts/Accounts.h"
#include "backend/interfaces/Backend.h"

namespace backend {

/// The backend that runs inside the application, with all its data in one folder.
class EmbeddedBackend {
public:
    struct Options {
        std::filesystem::path folder;
        std::string settingsUrl{}; ///< of the remote settings file
        Accounts::IdentityProviders identityProviders{};
        std::string storageUrl = "storage://"; ///< URL to which the paths of stored files are appended
    };
    explicit EmbeddedBackend(const Options& options);

    const Backend& AsBackend() const { return services; }
    /// Gives access to functions that `AsBackend().accounts` doesn't offer, such as ConfirmAddress().
    const std::shared_ptr<Accounts>& GetAccounts() const { return accounts; }

private:
    std::shared_ptr<Accounts> accounts;
    Backend services;
};

} // namespace backend
