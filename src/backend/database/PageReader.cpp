#include "backend/database/PageReader.h"

#include "backend/database/Query.h"

#include <sqlite3.h>

#include <algorithm>
#include <cstring>

namespace backend {

const std::string validHeader = [] {
    std::string header("SQLite format 3\0\x10\0\1\1\0\x40\x20\x20", 24);
    header.resize(100);
    header[47] = 4; // version of the schema format
    header[59] = 1; // UTF-8
    return header;
}();

namespace {

int (*readFile)(sqlite3_file*, void* buffer, int size, sqlite3_int64 offset); ///< SQLite's own function

/// Reads from a file. Returns zeros if the disk can't read this part.
int ReadDespiteErrors(sqlite3_file* file, void* buffer, int size, sqlite3_int64 offset) {
    const int result = readFile(file, buffer, size, offset);
    if (result != SQLITE_IOERR_CORRUPTFS)
        return result;
    std::memset(buffer, 0, size_t(size));
    return SQLITE_OK;
}

/// Reads from the database file. Replaces its header, because SQLite doesn't open a database with a damaged one.
int ReadWithValidHeader(sqlite3_file* file, void* buffer, int size, sqlite3_int64 offset) {
    const int result = ReadDespiteErrors(file, buffer, size, offset);
    if (offset == 0)
        std::memcpy(buffer, validHeader.data(), std::min(size_t(size), validHeader.size()));
    return result;
}

int OpenFile(sqlite3_vfs*, const char* path, sqlite3_file* file, int flags, int* usedFlags) {
    sqlite3_vfs* usual = sqlite3_vfs_find(usualFileSystem);
    const int result = usual->xOpen(usual, path, file, flags, usedFlags);
    if (result != SQLITE_OK)
        return result;
    static sqlite3_io_methods databaseMethods, walMethods;
    const bool isDatabase = flags & SQLITE_OPEN_MAIN_DB;
    sqlite3_io_methods& methods = isDatabase ? databaseMethods : walMethods;
    methods = *file->pMethods;
    readFile = methods.xRead;
    methods.xRead = isDatabase ? ReadWithValidHeader : ReadDespiteErrors;
    file->pMethods = &methods;
    return result;
}

/// Returns the name of a copy of the usual file system that can also read damaged files.
const char* TolerantFileSystem() {
    static sqlite3_vfs copy = *sqlite3_vfs_find(usualFileSystem);
    copy.zName = "tolerant";
    copy.xOpen = OpenFile;
    sqlite3_vfs_register(&copy, false);
    return copy.zName;
}

} // namespace

std::string ReadPages(sqlite3* database) {
    sqlite3_int64 size = 0;
    const std::unique_ptr<unsigned char, void (*)(void*)> pages(sqlite3_serialize(database, "main", &size, 0),
                                                                sqlite3_free);
    if (!pages)
        ThrowLatestError(database);
    return {reinterpret_cast<const char*>(pages.get()), size_t(size)};
}

std::string ReadDamagedPages(const std::filesystem::path& file) {
    const Connection database = Connect(file, TolerantFileSystem());
    sqlite3_db_config(database.get(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr); // keeps the file as it is
    Query(database.get(), "PRAGMA writable_schema = ON").Next(); // ignores damage in the list of tables
    return ReadPages(database.get());
}

} // namespace backend
