#pragma once

#include "backend/accounts/SignInSession.h"
#include "backend/database/DatabaseThread.h"
#include "backend/interfaces/IRecordTree.h"

namespace backend {

/// Stores the users' records in the embedded backend's database. If the disk is full, keeps new records in memory and
/// retries later.
class RecordTree : public IRecordTree, public engine::LifetimeTracked {
public:
    RecordTree(std::shared_ptr<DatabaseThread> databaseThread, std::shared_ptr<SignInSession> session);
    ~RecordTree() override; ///< makes a last attempt to store unsaved records

    void Read(const std::string& path, Reply<std::string> reply) override;
    void ReadChildren(const std::string& path, const std::optional<FieldEquals>& filter,
                      std::function<void(std::vector<Node>)> onRecords, Done done) override;
    void Write(const std::string& path, std::function<std::string()> json, Done done) override;
    void CheckForUnsavedRecords(Reply<bool> reply) override;

private:
    struct UnsavedRecords;

    void RetryLater();

    std::shared_ptr<DatabaseThread> databaseThread;
    std::shared_ptr<SignInSession> session;
    std::shared_ptr<UnsavedRecords> unsavedRecords;
    bool isRetrying = false;
};

} // namespace backend
