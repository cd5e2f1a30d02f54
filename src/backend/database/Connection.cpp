#include "backend/database/Connection.h"

#include "backend/common/Failure.h"

#include <sqlite3.h>

namespace backend {

Connection Connect(const std::filesystem::path& file) {
    // In its usual mode, SQLite would map a file into memory. Writing to this file ends the process if a btrfs disk or
    // the user's quota is full. In this mode, only one process at a time can use the database.
    constexpr const char* fileSystem = "unix-excl";
    sqlite3* opened = nullptr;
    const int result = sqlite3_open_v2(file.c_str(), &opened, SQLITE_OPEN_READWRITE, fileSystem);
    Connection connection(opened, sqlite3_close);
    if (result != SQLITE_OK)
        ThrowLatestError(opened);
    sqlite3_busy_timeout(opened, lockTimeout);
    return connection;
}

void ThrowLatestError(sqlite3* connection) {
    const int code = sqlite3_errcode(connection);
    const bool isUnreadable = sqlite3_extended_errcode(connection) == SQLITE_IOERR_CORRUPTFS;
    if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB || isUnreadable)
        throw Damage(sqlite3_errmsg(connection));
    throw Failure(ErrorCode::StorageFailed, sqlite3_errmsg(connection));
}

} // namespace backend
