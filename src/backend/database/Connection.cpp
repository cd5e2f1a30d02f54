#include "backend/database/Connection.h"

#include "backend/common/Failure.h"

#include <sqlite3.h>

namespace backend {

Connection Connect(const std::filesystem::path& file) {
    sqlite3* opened = nullptr;
    // Without "unix-excl", SQLite would map a file into memory. Writing to this file ends the process if a btrfs disk
    // or the user's quota is full. With "unix-excl", only one process at a time can use the database.
    const int result = sqlite3_open_v2(file.c_str(), &opened, SQLITE_OPEN_READWRITE, "unix-excl");
    Connection connection(opened, sqlite3_close);
    if (result != SQLITE_OK)
        ThrowLatestError(opened);
    sqlite3_busy_timeout(opened, lockTimeout);
    return connection;
}

void ThrowLatestError(sqlite3* connection) {
    const int code = sqlite3_errcode(connection);
    if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB)
        throw Damage(sqlite3_errmsg(connection));
    throw Failure(ErrorCode::StorageFailed, sqlite3_errmsg(connection));
}

} // namespace backend
