#pragma once

#include "backend/database/Connection.h"

#include <cstdint>
#include <string>

namespace backend {

/// A damaged database, read into memory with the latest changes from SQLite's -wal file. Replaces unreadable pages, so
/// that SQLite skips them instead of stopping at the first one. Page numbers start at 1.
class DamagedFile {
public:
    /// Doesn't change the file. Throws Failure if it can't be opened.
    explicit DamagedFile(const std::filesystem::path& file);

    sqlite3* Connection() const { return connection.get(); }

    int64_t PageCount() const { return pageCount; }
    /// Makes the table with this root page contain only the rows of `page`. Returns false and copies nothing if `page`
    /// isn't an index page. Works only for tables WITHOUT ROWID, because SQLite stores their rows in index pages.
    bool CopyOverRootPage(int64_t page, int64_t rootPage);

private:
    void ReplaceUnreadablePages();
    void ReplaceDamagedSchema();
    size_t ReadUint16(size_t offset) const;
    void WriteUint16(size_t offset, size_t number);
    void ConvertToLeafPage(size_t offset);

    std::string content;
    int64_t pageCount;
    backend::Connection connection;
};

} // namespace backend
