#include "backend/database/Database.h"

#include "backend/common/Failure.h"
#include "backend/database/DatabaseCopy.h"
#include "backend/database/Schema.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <unistd.h>

#include <utility>

namespace backend {

namespace {

/// Creates the file so that only its owner can access it. SQLite gives its -wal file the same permissions. Returns
/// false if the file already exists. Doesn't open it then, because closing it would release SQLite's locks.
bool CreatePrivateFile(const std::filesystem::path& file) {
    const int descriptor = open(file.c_str(), O_CREAT | O_EXCL | O_RDWR | O_CLOEXEC, 0600);
    return descriptor >= 0 && close(descriptor) == 0;
}

/// Locks the folder, so that only one process at a time opens or replaces a database in it. Otherwise, SQLite could
/// fail to open a file that another process is still creating, and two processes could both replace a damaged database.
class FolderLock {
public:
    FolderLock(const std::filesystem::path& folder, bool createsFolder) {
        if (createsFolder)
            engine::MakeFolder(folder, engine::Access::Private);
        descriptor = open(folder.c_str(), O_RDONLY | O_CLOEXEC);
        flock(descriptor, LOCK_EX);
    }
    ~FolderLock() { close(descriptor); }

private:
    int descriptor = -1;
};

/// Throws std::filesystem::filesystem_error if the folder's disk can't store a file.
void TestDisk(const std::filesystem::path& folder) {
    const std::filesystem::path file = folder / "disk-test";
    engine::WriteFile(file, "test", engine::Access::Private);
    engine::Delete(file);
}

/// Returns the file of an open database. Read it only through this object, because closing another descriptor of the
/// same file would release SQLite's locks.
sqlite3_file& FileOf(sqlite3* connection) {
    sqlite3_file* file = nullptr;
    sqlite3_file_control(connection, nullptr, SQLITE_FCNTL_FILE_POINTER, &file);
    return *file;
}

/// Throws Damage if the disk can't read the whole file.
std::vector<uint8_t> ReadWholeFile(sqlite3_file& file) {
    sqlite3_int64 size = 0;
    int result = file.pMethods->xFileSize(&file, &size);
    std::vector<uint8_t> content(size_t(size), 0);
    if (result == SQLITE_OK)
        result = file.pMethods->xRead(&file, content.data(), int(size), 0);
    if (result != SQLITE_OK)
        throw Damage("the file can't be read");
    return content;
}

/// Throws Damage if the file's header contains a format version that doesn't exist. SQLite wouldn't report damage then,
/// but refuse to read or to write the file, as on a read-only disk.
void CheckFormatVersions(sqlite3_file& file) {
    constexpr size_t fileFormat = 18, schemaFormat = 47;
    uint8_t header[schemaFormat + 1]{}; // stays zero if the file is new
    const int result = file.pMethods->xRead(&file, header, sizeof header, 0);
    if (result == SQLITE_IOERR_CORRUPTFS || header[fileFormat] > 2 || header[schemaFormat] > 4)
        throw Damage("the header can't be read");
}

} // namespace

void Database::CheckAndRestore() {
    Close(); // a process that has locked the folder may be waiting for this file
    const FolderLock lock(file.parent_path(), !wasOpened);
    constexpr int fileCount = 2; // the copy may be damaged, too
    for (int i = 0; i < fileCount && IsDamaged(); ++i) {
        // A disconnected disk looks damaged, too, but can't store a file. If it has just been connected again, the
        // second check finds no damage.
        TestDisk(file.parent_path());
        if (!IsDamaged())
            return;
        RestoreCopy(file);
        wasOpened = false; // without a copy, the next statement creates a new database
    }
}

void Database::SaveCopy() {
    CheckAndRestore(); // otherwise, damaged data could replace a good copy
    if (!HasAccounts())
        return; // there is nothing to lose yet
    Run("PRAGMA wal_checkpoint(TRUNCATE)"); // otherwise, some changes are only in the -wal file
    backend::SaveCopy(file, ReadWholeFile(FileOf(connection.get())));
}

bool Database::IsDamaged() {
    try {
        OpenInLockedFolder();
        Check();
        return false;
    } catch (const Damage&) {
        Close();
        return true;
    }
}

/// Throws Damage if any part of the database is damaged.
void Database::Check() {
    // integrity_check reads the pages in random order. On a hard disk, this takes ten times as long, unless the system
    // has already read the file in order.
    ReadWholeFile(FileOf(connection.get()));
    // quick_check wouldn't detect a damaged key, which hides all records that follow it.
    auto found = Ask("PRAGMA integrity_check(1)");
    if (const std::string result = found.Next() ? found.Text(0) : ""; result != "ok")
        throw Damage(result);
    if (Version() > schemaSteps.size())
        return; // a later version of the application may have changed the schema
    // integrity_check doesn't detect damaged table or column names, so compare the whole schema.
    for (size_t version = 0; version < Version(); ++version) {
        for (const char* statement : schemaSteps[version]) {
            if (std::string_view(statement).starts_with("CREATE") && !SchemaContains(statement))
                throw Damage(std::string("missing in the schema: ") + statement);
        }
    }
    // Each copy has accounts. So if the database has none, it is a new one, and the old one was lost.
    if (HasCopy(file) && !HasAccounts())
        throw Damage("the accounts are missing");
}

bool Database::HasAccounts() {
    return Ask("SELECT 1 FROM accounts").Next();
}

void Database::Open() {
    if (connection)
        return;
    const FolderLock lock(file.parent_path(), !wasOpened);
    OpenInLockedFolder();
}

void Database::OpenInLockedFolder() {
    if (connection)
        return;
    // If the file was opened before and is missing now, its disk was disconnected.
    if (!wasOpened && CreatePrivateFile(file) && HasCopy(file))
        RestoreCopy(file);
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
    CheckFormatVersions(FileOf(connection.get()));
    // Keep the -wal file when the database is closed, because no new file can be created if the user's quota is full.
    // The size limit makes SQLite empty the file.
    int isWalKept = 1;
    sqlite3_file_control(connection.get(), nullptr, SQLITE_FCNTL_PERSIST_WAL, &isWalKept);
    Run("PRAGMA journal_size_limit = 0");
    Run("PRAGMA journal_mode = WAL");
    Run("PRAGMA synchronous = FULL");

    const size_t version = Version();
    if (version == 0)
        return MigrateSchema();
    if (version < schemaSteps.size()) // the old schema still works if the migration fails, for example on a full disk
        engine::RunGuarded("[Backend] can't migrate the database", [this] { MigrateSchema(); });
}

void Database::MigrateSchema() {
    Transaction transaction(*this);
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
