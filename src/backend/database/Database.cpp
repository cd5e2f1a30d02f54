#include "backend/database/Database.h"

#include "backend/common/Failure.h"
#include "backend/database/DatabaseRepair.h"
#include "backend/database/Schema.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>

namespace backend {

namespace {

/// Creates the file so that only its owner can access it. SQLite gives its -wal file the same permissions.
void CreatePrivateFile(const std::filesystem::path& file) {
    engine::MakeFolder(file.parent_path(), engine::Access::Private);
    const int descriptor = open(file.c_str(), O_CREAT | O_EXCL | O_RDWR | O_CLOEXEC, 0600);
    if (descriptor >= 0)
        close(descriptor);
}

/// Locks the folder, so that only one process at a time opens a database in it. Otherwise, SQLite could fail to open a
/// file that another process is still creating.
class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder) : descriptor(open(folder.c_str(), O_RDONLY | O_CLOEXEC)) {
        flock(descriptor, LOCK_EX);
    }
    ~FolderLock() { close(descriptor); }

private:
    const int descriptor;
};

/// Throws Damage if the file's header contains a format version that doesn't exist. SQLite wouldn't report damage then,
/// but refuse to read or to write the file, as on a read-only disk.
void CheckFormatVersions(sqlite3* connection) {
    constexpr size_t fileFormat = 18, schemaFormat = 47;
    sqlite3_file* file = nullptr;
    sqlite3_file_control(connection, nullptr, SQLITE_FCNTL_FILE_POINTER, &file);
    uint8_t header[schemaFormat + 1]{}; // stays zero if the file is new
    const int result = file->pMethods->xRead(file, header, sizeof header, 0);
    if (result == SQLITE_IOERR_CORRUPTFS || header[fileFormat] > 2 || header[schemaFormat] > 4)
        throw Damage("the header can't be read");
}

} // namespace

void Database::CheckAndRepair() {
    // A disk that was disconnected for a moment looks damaged, too. So check again with a new connection.
    if (IsDamaged() && IsDamaged())
        RepairDatabase(file);
}

bool Database::IsDamaged() {
    try {
        Check();
        return false;
    } catch (const Damage&) {
        Close();
        return true;
    }
}

/// Throws Damage if any part of the database is damaged.
void Database::Check() {
    // quick_check wouldn't detect a damaged key, which hides all records that follow it.
    auto found = Ask("PRAGMA integrity_check(1)");
    if (const std::string result = found.Next() ? found.Text(0) : ""; result != "ok")
        throw Damage(result);
    // integrity_check doesn't detect damaged table or column names, so compare the whole schema.
    for (size_t version = 0; version < std::min(Version(), schemaSteps.size()); ++version) {
        for (const char* statement : schemaSteps[version]) {
            if (std::string_view(statement).starts_with("CREATE") && !SchemaContains(statement))
                throw Damage(std::string("missing in the schema: ") + statement);
        }
    }
}

void Database::Open() {
    if (connection)
        return;
    CompleteInterruptedRepair(file);
    if (!wasOpened) // otherwise, a missing file is on a disk that was disconnected
        CreatePrivateFile(file);
    const FolderLock lock(file.parent_path());
    const bool hadOpeningFailed = std::exchange(hasOpeningFailed, true);
    connection = Connect(file);
    // If another process keeps the file open, only the first statement waits for it.
    if (hadOpeningFailed)
        sqlite3_busy_timeout(connection.get(), 0);
    try {
        Configure();
    } catch (...) {
        Close();
        throw;
    }
    sqlite3_busy_timeout(connection.get(), lockTimeout);
    wasOpened = true;
    hasOpeningFailed = false;
}

void Database::Configure() {
    CheckFormatVersions(connection.get());
    // Keep the -wal file when the database is closed, because no new file can be created if the user's quota is full.
    // The size limit makes SQLite empty the file.
    int isWalKept = 1;
    sqlite3_file_control(connection.get(), nullptr, SQLITE_FCNTL_PERSIST_WAL, &isWalKept);
    Run("PRAGMA journal_size_limit = 0");
    Run("PRAGMA journal_mode = WAL");
    Run("PRAGMA synchronous = FULL");
    Run("PRAGMA secure_delete = ON"); // otherwise RepairDatabase() could restore deleted or replaced rows

    const size_t version = Version();
    if (version == 0)
        return MigrateSchema();
    if (version < schemaSteps.size()) // the old schema still works if the migration fails, for example on a full disk
        engine::RunGuarded("[Backend] can't migrate the database", [this] { MigrateSchema(); });
}

void Database::MigrateSchema() {
    Transaction transaction(*this);
    // Read the version again, because another process may have migrated the schema.
    for (size_t version = Version(); version < schemaSteps.size(); ++version) {
        for (const char* statement : schemaSteps[version]) {
            if (!SchemaContains(statement)) // it can contain the statement if the version number is damaged
                Run(statement);
        }
        Run(("PRAGMA user_version = " + std::to_string(version + 1)).c_str());
    }
    transaction.Commit();
}

bool Database::SchemaContains(const char* statement) {
    return Ask("SELECT 1 FROM sqlite_schema WHERE sql = ?", statement).Next();
}

size_t Database::Version() {
    auto version = Ask("PRAGMA user_version");
    return version.Next() ? size_t(version.Number(0)) : 0;
}

int Database::ChangedRowCount() const {
    return sqlite3_changes(connection.get());
}

Database::Transaction::~Transaction() {
    if (open)
        engine::RunGuarded("[Backend] can't roll back a transaction", [&] { database.Run("ROLLBACK"); });
}

void Database::Transaction::Commit() {
    database.Run("COMMIT");
    open = false;
}

} // namespace backend
