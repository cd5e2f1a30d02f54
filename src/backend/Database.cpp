#include "backend/Database.h"

#include "backend/Failure.h"
#include "engine/core/Clock.h"
#include "engine/core/DateTime.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <unistd.h>

namespace backend {

namespace {

/// Version 1. A later one changes the tables step by step from here.
constexpr const char* tables[] = {
    "CREATE TABLE accounts (id TEXT PRIMARY KEY, email TEXT UNIQUE, verified INTEGER NOT NULL DEFAULT 0,"
    " password TEXT NOT NULL DEFAULT '', name TEXT NOT NULL DEFAULT '', photo TEXT NOT NULL DEFAULT '') WITHOUT ROWID",
    "CREATE TABLE providers (provider TEXT, subject TEXT, account TEXT NOT NULL, name TEXT NOT NULL DEFAULT '',"
    " email TEXT NOT NULL DEFAULT '', photo TEXT NOT NULL DEFAULT '', PRIMARY KEY (provider, subject)) WITHOUT ROWID",
    "CREATE TABLE sessions (token BLOB PRIMARY KEY, account TEXT NOT NULL, provider TEXT NOT NULL) WITHOUT ROWID",
    "CREATE TABLE links (token BLOB PRIMARY KEY, account TEXT NOT NULL, purpose INTEGER NOT NULL,"
    " expires INTEGER NOT NULL) WITHOUT ROWID",
    "CREATE TABLE attempts (address BLOB PRIMARY KEY, count INTEGER NOT NULL, last INTEGER NOT NULL) WITHOUT ROWID",
    "CREATE TABLE records (place TEXT, key TEXT, json TEXT NOT NULL, PRIMARY KEY (place, key)) WITHOUT ROWID",
    "CREATE TABLE files (path TEXT PRIMARY KEY, content BLOB NOT NULL)",
    "CREATE TABLE settings (key TEXT PRIMARY KEY, json TEXT NOT NULL) WITHOUT ROWID",
    "CREATE TABLE reports (id INTEGER PRIMARY KEY, time INTEGER NOT NULL, kind TEXT NOT NULL, name TEXT NOT NULL,"
    " details TEXT NOT NULL)",
    "PRAGMA user_version = 1",
};

[[noreturn]] void Fail(sqlite3* database) {
    const int code = sqlite3_errcode(database);
    if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB)
        throw Damage(sqlite3_errmsg(database));
    throw Failure(ErrorCode::StorageFailed, sqlite3_errmsg(database));
}

/// Only its owner may read it, from its first moment on; SQLite gives the files beside it the same rights.
void MakePrivateFile(const std::filesystem::path& file) {
    engine::MakeFolder(file.parent_path(), engine::Access::Private);
    const int descriptor = open(file.c_str(), O_CREAT | O_EXCL | O_RDWR | O_CLOEXEC, 0600);
    if (descriptor >= 0)
        close(descriptor);
}

std::string PutAside(const std::filesystem::path& file) {
    const std::string aside = file.string() + ".damaged-" + std::to_string(engine::Clock::Get().UnixMilliseconds());
    for (const char* part : {"", "-wal", "-shm"}) {
        const std::filesystem::path from = file.string() + part;
        if (std::filesystem::exists(from))
            std::filesystem::rename(from, aside + part);
    }
    engine::Log::Error("[Backend] the database is damaged and was put aside as " + aside);
    return aside;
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

int Query::Columns() const {
    return sqlite3_column_count(statement.get());
}

void Query::BindRow(const Query& row) {
    for (int i = 0; i < row.Columns(); ++i)
        Check(sqlite3_bind_value(statement.get(), ++bound, sqlite3_column_value(row.statement.get(), i)));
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

Database::Database(std::filesystem::path place) : file(std::move(place)), connection(nullptr, sqlite3_close) {
    try {
        Open();
    } catch (const Damage&) {
        Repair();
    }
}

void Database::Repair() {
    connection.reset();
    const std::string damaged = PutAside(file);
    Open();
    engine::Guarded("[Backend] what the damaged database still has", [&] { TakeOver(damaged); });
}

void Database::TakeOver(const std::string& damagedFile) {
    const Connection damaged = Connect(damagedFile);
    auto names = Ask("SELECT name FROM sqlite_schema WHERE type = 'table'");
    Transaction transaction(*this);
    while (names.Next())
        if (const std::string table = names.Text(0); !CopyRows(damaged.get(), table, "ASC"))
            CopyRows(damaged.get(), table, "DESC");
    transaction.Commit();
}

/// False when it came upon a place that can't be read.
bool Database::CopyRows(sqlite3* damaged, const std::string& table, const std::string& order) {
    try {
        Query rows(damaged, ("SELECT * FROM " + table + " ORDER BY 1 " + order).c_str());
        const std::vector<std::string> places(size_t(rows.Columns()), "?");
        const std::string insert = "INSERT OR IGNORE INTO " + table + " VALUES (" + engine::Join(places, ",") + ")";
        while (rows.Next()) {
            auto copy = Ask(insert.c_str());
            copy.BindRow(rows);
            copy.Next();
        }
        return true;
    } catch (const Damage&) {
        return false;
    }
}

Database::Connection Database::Connect(const std::string& file) {
    sqlite3* opened = nullptr;
    const int result = sqlite3_open_v2(file.c_str(), &opened, SQLITE_OPEN_READWRITE, nullptr);
    Connection connection(opened, sqlite3_close);
    if (result != SQLITE_OK)
        Fail(opened);
    sqlite3_busy_timeout(opened, 5000);
    return connection;
}

void Database::Open() {
    MakePrivateFile(file);
    connection = Connect(file);
    try {
        Run("PRAGMA journal_mode = WAL");
    } catch (const Failure&) {
        // On a full disk there is no room for the file through which processes share it: then it is ours alone.
        connection = Connect(file);
        Run("PRAGMA locking_mode = EXCLUSIVE");
        Run("PRAGMA journal_mode = WAL");
    }
    Run("PRAGMA synchronous = FULL");

    if (HasTables())
        return;
    Transaction transaction(*this);
    if (!HasTables()) // another process may have been quicker
        for (const char* table : tables)
            Run(table);
    transaction.Commit();
}

bool Database::HasTables() {
    auto version = Ask("PRAGMA user_version");
    return version.Next() && version.Number(0) > 0;
}

int Database::Changes() const {
    return sqlite3_changes(connection.get());
}

Database::Transaction::~Transaction() {
    if (open)
        engine::Guarded("[Backend] undo", [&] { database.Run("ROLLBACK"); });
}

void Database::Transaction::Commit() {
    database.Run("COMMIT");
    open = false;
}

} // namespace backend
