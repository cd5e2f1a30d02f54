#include "backend/EmbeddedBackend.h"

#include "backend/Analytics.h"
#include "backend/Dependencies.h"
#include "backend/FileStore.h"
#include "backend/RecordTree.h"
#include "backend/RemoteSettings.h"

namespace backend {

EmbeddedBackend::EmbeddedBackend(const Options& options) {
    const auto desk = std::make_shared<Desk>(options.folder);
    const auto session = std::make_shared<Session>(options.folder);
    accounts = std::make_shared<Accounts>(desk, session, options.identityProviders);
    sides.accounts = accounts;
    sides.records = std::make_shared<RecordTree>(desk, session);
    sides.files = std::make_shared<FileStore>(desk, session);
    sides.settings = std::make_shared<RemoteSettings>(desk, options.settingsAddress);
    sides.analytics = std::make_shared<Analytics>(desk);
    sides.dependencies = std::make_shared<Dependencies>(desk);
}

} // namespace backend
