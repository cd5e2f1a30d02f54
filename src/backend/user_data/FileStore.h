#pragma once

#include "backend/accounts/SignInSession.h"
#include "backend/database/DatabaseThread.h"
#include "backend/interfaces/IFiles.h"

namespace backend {

/// Implements IFiles for the embedded backend. The files can be downloaded from URLs that begin with "storage://", even
/// if `rootUrl` is different.
class FileStore : public IFiles {
public:
    FileStore(std::shared_ptr<DatabaseThread> databaseThread, std::shared_ptr<SignInSession> session,
              const std::string& rootUrl);

    std::string RootUrl() const override { return rootUrl; }
    void Upload(const std::string& path, std::vector<uint8_t> content, Reply<std::string> reply) override;
    void RequestDownloadUrl(const std::string& url, Reply<std::string> reply) override;

private:
    std::shared_ptr<DatabaseThread> databaseThread;
    std::shared_ptr<SignInSession> session;
    const std::string rootUrl;
};

} // namespace backend
