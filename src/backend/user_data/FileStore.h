#pragma once

#include "backend/accounts/SignInSession.h"
#include "backend/database/DatabaseThread.h"
#include "backend/interfaces/IFiles.h"

namespace backend {

/// Implements IFiles for the embedded backend. WebRequest can read the files at URLs that begin with "storage://".
class FileStore : public IFiles {
public:
    FileStore(std::shared_ptr<DatabaseThread> databaseThread, std::shared_ptr<SignInSession> session);

    std::string RootUrl() const override;
    void Upload(const std::string& path, std::vector<uint8_t> content, Reply<std::string> reply) override;
    void RequestDownloadUrl(const std::string& url, Reply<std::string> reply) override;

private:
    std::shared_ptr<DatabaseThread> databaseThread;
    std::shared_ptr<SignInSession> session;
};

} // namespace backend
