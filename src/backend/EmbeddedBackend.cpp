#include "backend/EmbeddedBackend.h"

#include "backend/Analytics.h"
#include "backend/database/Dependencies.h"
#include "backend/RemoteSettings.h"
#include "backend/user_data/FileStore.h"
#include "backend/user_data/RecordTree.h"

namespace backend {

EmbeddedBackend::EmbeddedBackend(const Options& options) {
    const auto databaseThread = std::make_shared<DatabaseThread>(options.folder);
    const auto session = std::make_shared<SignInSession>(options.folder);
    accounts = std::make_shared<Accounts>(databaseThread, session, options.identityProviders);
    services.accounts = accounts;
    services.records = std::make_shared<RecordTree>(databaseThread, session);
    services.files = std::make_shared<FileStore>(databaseThread, session, options.storageUrl);
    services.settings = std::make_shared<RemoteSettings>(databaseThread, options.settingsUrl);
    services.analytics = std::make_shared<Analytics>(databaseThread);
    services.dependencies = std::make_shared<Dependencies>(databaseThread);
}

} // namespace backend
