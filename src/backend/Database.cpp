#include "backend/Database.h"

#include "backend/DamagedFile.h"
#include "backend/Failure.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <optional>

namespace backend {

namespace {

using Statements = std::vector<const char*>;

/// Each step migrates the schema to the next version. Never change an existing step: Check() searches the schema of a
/// database for the exact text of these statements, and reports damage if one is missing.
const std::vector<Statements> steps = {
    {
        "CREATE TABLE accounts (id TEXT PRIMARY KEY, email TEXT UNIQUE, verified INTEGER NOT NULL DEFAULT 0,"
        " password TEXT NOT NULL DEFAULT '', name TEXT NOT NULL DEFAULT '', photo TEXT NOT NULL DEFAULT '')"
        " WITHOUT ROWID",
        "CREATE TABLE providers (provider TEXT, subject TEXT, account TEXT NOT NULL, name TEXT NOT NULL DEFAULT '',"
        " email TEXT NOT NULL DEFAULT '', photo TEXT NOT NULL DEFAULT '', PRIMARY KEY (provider, subject))"
        " WITHOUT ROWID",
        "CREATE TABLE sessions (token BLOB PRIMARY KEY, account TEXT NOT NULL, provider TEXT NOT NULL) WITHOUT ROWID",
        "CREATE TABLE links (token BLOB PRIMARY KEY, account TEXT NOT NULL, purpose INTEGER NOT NULL,"
        " expires INTEGER NOT NULL) WITHOUT ROWID",
        "CREATE TABLE attempts (address BLOB PRIMARY KEY, count INTEGER NOT NULL, last INTEGER NOT NULL) WITHOUT ROWID",
        "CREATE TABLE records (place TEXT, key TEXT, json TEXT NOT NULL, PRIMARY KEY (place, key)) WITHOUT ROWID",
        "CREATE TABLE files (path TEXT PRIMARY KEY, content BLOB NOT NULL)",
        "CREATE TABLE settings (key TEXT PRIMARY KEY, json TEXT NOT NULL) WITHOUT ROWID",
        "CREATE TABLE reports (id INTEGER PRIMARY KEY, time INTEGER NOT NULL, kind TEXT NOT NULL, name TEXT NOT NULL,"
        " details TEXT NOT NULL)",
    },
    {
        // These indexes keep copies of the account ids in separate pages of the file. Repair() reads the copies if a
        // table is damaged.
        "CREATE INDEX account_owners ON accounts (email, id)",
        "CREATE INDEX provider_owners ON providers (account)",
        // Contains accounts for which Repair() could recover only the e-mail address and the id.
        "CREATE TABLE lost_accounts (email TEXT PRIMARY KEY, account TEXT NOT NULL) WITHOUT ROWID",
    },
    {
        // This index contains all columns of the table: because `sessions` is WITHOUT ROWID, SQLite also stores the
        // primary key `token` in each index entry. Repair() reads the rows from the index if the table is damaged.
        "CREATE INDEX session_owners ON sessions (account, provider)",
    },
};

[[noreturn]] void Fail(sqlite3* database) {
    const int code = sqlite3_errcode(database);
    if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB)
        throw Damage(sqlite3_errmsg(database));
    throw Failure(ErrorCode::StorageFailed, sqlite3_errmsg(database));
}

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

constexpr int lockTimeout = 5000; ///< milliseconds to wait for other connections

/// Suffixes of the database file and of SQLite's additional files. Older versions of the application used the -shm
/// file.
constexpr const char* parts[] = {"", "-wal", "-shm"};

/// Returns the path at which Repair() creates the new database. If this file exists but the old database doesn't,
/// Repair() was interrupted while it replaced the old file. The new database is complete in that case.
std::filesystem::path RepairedPath(const std::filesystem::path& file) {
    return file.string() + ".mended";
}

void RenameDamaged(const std::filesystem::path& file) {
    const std::string aside = file.string() + ".damaged-" + std::to_string(engine::Clock::Get().UnixMilliseconds());
    for (const char* part : parts) {
        const std::filesystem::path from = file.string() + part;
        if (std::filesystem::exists(from))
            std::filesystem::rename(from, aside + part);
    }
    engine::Log::Error("[Backend] the database is damaged; it was renamed to " + aside);
}

/// Replaces the damaged database with the repaired one. Renames all files of the damaged database first. Otherwise
/// SQLite would apply the old -wal file to the repaired database.
void ReplaceWithRepaired(const std::filesystem::path& file) {
    RenameDamaged(file);
    std::filesystem::rename(RepairedPath(file), file);
    engine::Delete(RepairedPath(file).string() + "-wal"); // Repair() has emptied this file
}

} // namespace

Query::Query(sqlite3* database, const char* sql) : statement(nullptr, sqlite3_finalize) {
    sqlite3_stmt* made = nullptr;
    const int result = sqlite3_prepare_v2(database, sql, -1, &made, nullptr);
    statement.reset(made);
    if (result != SQLITE_OK)
        Fail(database);
}

void Query::Check(int result) const {
    if (result != SQLITE_OK)
        Fail(sqlite3_db_handle(statement.get()));
}

void Query::Bind(int64_t value) {
    Check(sqlite3_bind_int64(statement.get(), ++bound, value));
}

void Query::Bind(std::string_view value) {
    const char* text = value.data() ? value.data() : "";
    Check(sqlite3_bind_text64(statement.get(), ++bound, text, value.size(), SQLITE_TRANSIENT, SQLITE_UTF8));
}

void Query::Bind(std::span<const uint8_t> value) {
    const void* bytes = value.data() ? static_cast<const void*>(value.data()) : "";
    Check(sqlite3_bind_blob64(statement.get(), ++bound, bytes, value.size(), SQLITE_TRANSIENT));
}

std::vector<std::string> Query::ColumnNames() const {
    std::vector<std::string> names;
    for (int i = 0; i < sqlite3_column_count(statement.get()); ++i)
        names.push_back(sqlite3_column_name(statement.get(), i));
    return names;
}

void Query::BindRowAndRun(const Query& source) {
    sqlite3_reset(statement.get());
    bound = 0;
    for (int i = 0; i < sqlite3_column_count(source.statement.get()); ++i)
        Check(sqlite3_bind_value(statement.get(), ++bound, sqlite3_column_value(source.statement.get(), i)));
    Next();
}

bool Query::Next() {
    const int result = sqlite3_step(statement.get());
    if (result != SQLITE_ROW && result != SQLITE_DONE)
        Fail(sqlite3_db_handle(statement.get()));
    return result == SQLITE_ROW;
}

std::string Query::Text(int column) const {
    const auto bytes = Bytes(column);
    return {bytes.begin(), bytes.end()};
}

int64_t Query::Number(int column) const {
    return sqlite3_column_int64(statement.get(), column);
}

std::vector<uint8_t> Query::Bytes(int column) const {
    const auto* bytes = static_cast<const uint8_t*>(sqlite3_column_blob(statement.get(), column));
    return {bytes, bytes + sqlite3_column_bytes(statement.get(), column)};
}

void Database::Check() {
    auto found = Ask("PRAGMA quick_check(1)");
    if (const std::string result = found.Next() ? found.Text(0) : ""; result != "ok")
        throw Damage(result);
    // quick_check doesn't detect damaged table or column names, so compare the whole schema.
    for (size_t version = 0; version < std::min(Version(), steps.size()); ++version) {
        for (const char* statement : steps[version]) {
            if (!Ask("SELECT 1 FROM sqlite_schema WHERE sql = ?", statement).Next())
                throw Damage(std::string("missing in the schema: ") + statement);
        }
    }
}

/// Writes the repaired database to a new file, and replaces the damaged file only when the new one is complete.
/// Otherwise, data would be lost if the disk is full or the process is killed.
void Database::Repair(const std::filesystem::path& file) {
    for (const char* part : parts)
        engine::Delete(RepairedPath(file).string() + part);
    {
        Database mended(RepairedPath(file));
        mended.ImportFrom(file);
        mended.Run("PRAGMA wal_checkpoint(TRUNCATE)");
    }
    ReplaceWithRepaired(file);
}

void Database::ImportFrom(const std::string& damagedFile) {
    Connection damaged = Connect(damagedFile);
    // Without this setting, SQLite refuses to read a truncated file.
    Query(damaged.get(), "PRAGMA writable_schema = ON").Next();
    Transaction transaction(*this);
    const bool isComplete = CopyTables(damaged.get());
    Copy(damaged.get(), "SELECT provider, subject, account FROM providers INDEXED BY provider_owners",
         "providers (provider, subject, account)");
    Copy(damaged.get(), "SELECT token, account, provider FROM sessions INDEXED BY session_owners", "sessions");
    Copy(damaged.get(), "SELECT email, id FROM accounts INDEXED BY account_owners WHERE email > ''", "lost_accounts");
    if (!isComplete) {
        damaged.reset(); // closing the connection writes the latest changes from the -wal file into the database
        DamagedFile pages(damagedFile, steps.front());
        CopyTables(pages.Connection());
        CopyUnreachableRows(pages, "accounts", "typeof(verified) = 'integer' AND password > ''");
        CopyUnreachableRows(pages, "records", "json_valid(json) AND json LIKE '{%'");
    }
    Run("DELETE FROM lost_accounts WHERE account IN (SELECT id FROM accounts)");
    transaction.Commit();
}

/// Finds rows that SQLite can't reach, because an inner node of the table's B-tree is damaged, and copies them to this
/// database. Reads each page of the file as if it were the whole table. `condition` excludes rows of other tables.
void Database::CopyUnreachableRows(DamagedFile& damaged, const std::string& table, const std::string& condition) {
    auto found = Ask("SELECT rootpage FROM sqlite_schema WHERE name = ?", table);
    found.Next();
    const int64_t rootPage = found.Number(0);
    const auto copy = [&](int64_t page) {
        if (damaged.CopyOverRootPage(page, rootPage))
            Copy(damaged.Connection(), "SELECT * FROM " + table, table, condition);
    };
    // Copy the root page first. To read any other page, copy() overwrites the root page in memory.
    copy(rootPage);
    for (int64_t page = 2; page <= damaged.PageCount(); ++page)
        copy(page);
}

/// Copies the rows of all tables from `damaged` to this database. Returns false if some rows can't be read.
bool Database::CopyTables(sqlite3* damaged) {
    bool isComplete = true;
    auto names = Ask("SELECT name FROM sqlite_schema WHERE type = 'table'");
    while (names.Next()) {
        const std::string table = names.Text(0), rows = "SELECT * FROM " + table + " ORDER BY 1 ";
        if (!Copy(damaged, rows + "ASC", table)) {
            Copy(damaged, rows + "DESC", table);
            isComplete = false;
        }
    }
    return isComplete;
}

/// Copies the rows that the query `select` finds in `damaged` to the table `into` of this database. Skips rows that
/// already exist or don't meet the SQL `condition`. Also skips unreadable rows, but then returns false.
bool Database::Copy(sqlite3* damaged, const std::string& select, const std::string& into,
                    const std::string& condition) {
    constexpr int maxUnreadableInARow = 20;
    const std::string fromOffset = select + " LIMIT -1 OFFSET ?";
    std::optional<Query> rows, insert;
    int64_t offset = 0;
    bool isComplete = true;
    for (int unreadable = 0; unreadable < maxUnreadableInARow; ++offset) {
        try {
            if (!rows) {
                rows.emplace(Query(damaged, fromOffset.c_str(), offset));
                const std::string row = "SELECT ? AS " + engine::Join(rows->ColumnNames(), ", ? AS ");
                insert.emplace(
                    Ask(("INSERT OR IGNORE INTO " + into + " SELECT * FROM (" + row + ") WHERE " + condition).c_str()));
            }
            if (!rows->Next())
                return isComplete;
        } catch (const Failure&) {
            rows.reset();
            isComplete = false;
            ++unreadable;
            continue;
        }
        unreadable = 0;
        insert->BindRowAndRun(*rows);
    }
    return false;
}

Database::Connection Database::Connect(const std::string& file) {
    sqlite3* opened = nullptr;
    // Without "unix-excl", SQLite would map a file into memory. Writing to this file ends the process if a btrfs disk
    // or the user's quota is full. With "unix-excl", only one process at a time can use the database.
    const int result = sqlite3_open_v2(file.c_str(), &opened, SQLITE_OPEN_READWRITE, "unix-excl");
    Connection connection(opened, sqlite3_close);
    if (result != SQLITE_OK)
        Fail(opened);
    sqlite3_busy_timeout(opened, lockTimeout);
    return connection;
}

void Database::Open() {
    if (connection)
        return;
    if (!std::filesystem::exists(file) && std::filesystem::exists(RepairedPath(file)))
        ReplaceWithRepaired(file);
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
    // Keep the -wal file when the database is closed, because no new file can be created if the user's quota is full.
    // The size limit makes SQLite empty the file.
    int isWalKept = 1;
    sqlite3_file_control(connection.get(), nullptr, SQLITE_FCNTL_PERSIST_WAL, &isWalKept);
    Run("PRAGMA journal_size_limit = 0");
    Run("PRAGMA journal_mode = WAL");
    Run("PRAGMA synchronous = FULL");
    Run("PRAGMA secure_delete = ON"); // otherwise Repair() could restore deleted or replaced rows

    const size_t version = Version();
    if (version == 0)
        return MigrateSchema();
    if (version < steps.size()) // the old schema still works if the migration fails, for example on a full disk
        engine::RunGuarded("[Backend] can't migrate the database", [this] { MigrateSchema(); });
}

void Database::MigrateSchema() {
    Transaction transaction(*this);
    // Read the version again, because another process may have migrated the schema.
    for (size_t version = Version(); version < steps.size(); ++version) {
        for (const char* statement : steps[version])
            Run(statement);
        Run(("PRAGMA user_version = " + std::to_string(version + 1)).c_str());
    }
    transaction.Commit();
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
