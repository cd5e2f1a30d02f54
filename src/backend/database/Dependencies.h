#pragma once

#include "backend/database/DatabaseThread.h"
#include "backend/interfaces/IDependencies.h"

namespace backend {

/// Checks and copies the database, which is the embedded backend's only dependency.
class Dependencies : public IDependencies {
public:
    explicit Dependencies(std::shared_ptr<DatabaseThread> databaseThread) : databaseThread(std::move(databaseThread)) {}

    void CheckAndFix(Done done) override {
        const auto check = [isChecked = isChecked](Database& database) {
            if (!*isChecked)
                database.CheckAndRestore();
            *isChecked = true;
            // Needs a writable database, but also succeeds on a full disk, because nothing has to be written.
            database.Run("DELETE FROM links WHERE FALSE");
        };
        databaseThread->Do(check, std::move(done));
        databaseThread->Do([](Database& database) { database.SaveCopy(); }, {}, copyDelay);
    }

private:
    static constexpr double copyDelay = 5; ///< seconds for which the application may still load data or results

    std::shared_ptr<DatabaseThread> databaseThread;
    /// True once Database::CheckAndRestore() has succeeded. Used on the database thread only.
    std::shared_ptr<bool> isChecked = std::make_shared<bool>(false);
};

} // namespace backend
