#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <vector>

struct sqlite3;

namespace backend {

/// A damaged SQLite database, read into memory. Replaces unreadable pages, so that SQLite skips them instead of
/// stopping at the first one. Page numbers start at 1.
class DamagedFile {
public:
    /// `firstTables` must contain the SQL statements that created the file's first tables, in their original order, so
    /// that the tables get the same root pages as in the file. The schema in the file isn't used, because it may be
    /// unreadable.
    DamagedFile(const std::filesystem::path& file, const std::vector<const char*>& firstTables);

    sqlite3* Connection() const { return connection.get(); }

    int64_t PageCount() const { return pageCount; }
    /// Makes the table with this root page contain only the rows of `page`. Returns false and copies nothing if `page`
    /// isn't an index page. Works only for tables WITHOUT ROWID, because SQLite stores their rows in index pages.
    bool CopyOverRootPage(int64_t page, int64_t rootPage);

private:
    size_t ReadUint16(size_t offset) const;
    void WriteUint16(size_t offset, size_t number);
    void ConvertToLeafPage(size_t offset);

    std::string content;
    const size_t pageSize;
    const int64_t pageCount;
    std::unique_ptr<sqlite3, int (*)(sqlite3*)> connection;
};

} // namespace backend
