#include "backend/Database.h"

#include "backend/Failure.h"
#include "engine/core/Clock.h"
#include "engine/core/DateTime.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"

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

bool IsDamage(int code) {
    return code == SQLITE_CORRUPT || code == SQLITE_NOTADB;
}

[[noreturn]] void Fail(sqlite3* database) {
    throw Failure(ErrorCode::StorageFailed, sqlite3_errmsg(database));
}

/// Only its owner may read it, from its first moment on; SQLite gives the files beside it the same rights.
void MakePrivateFile(const std::filesystem::path& file) {
    engine::MakeFolder(file.parent_path(), engine::Access::Private);
    const int descriptor = open(file.c_str(), O_CREAT | O_EXCL | O_RDWR | O_CLOEXEC, 0600);
    if (descriptor >= 0)
        close(descriptor);
}

void PutAside(const std::filesystem::path& file) {
    const std::string suffix = ".damaged-" + std::to_string(engine::Clock::Get().UnixMilliseconds());
    for (const char* part : {"", "-wal", "-shm"}) {
        const std::filesystem::path from = file.string() + part;
        if (std::filesystem::exists(from))
            std::filesystem::rename(from, file.string() + suffix + part);
    }
    engine::Log::Error("[Backend] the database is damaged and was put aside as " + file.string() + suffix);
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

Database::Database(const std::filesystem::path& file) : connection(nullptr, sqlite3_close) {
    try {
        Open(file);
    } catch (const Failure&) {
        if (!connection || !IsDamage(sqlite3_errcode(connection.get())))
            throw;
        connection.reset();
        PutAside(file);
        Open(file);
    }
}

void Database::Open(const std::filesystem::path& file) {
    MakePrivateFile(file);
    sqlite3* opened = nullptr;
    const int result = sqlite3_open_v2(file.c_str(), &opened, SQLITE_OPEN_READWRITE, nullptr);
    connection.reset(opened);
    if (result != SQLITE_OK)
        Fail(opened);
    sqlite3_busy_timeout(opened, 5000);
    Run("PRAGMA journal_mode = WAL");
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
