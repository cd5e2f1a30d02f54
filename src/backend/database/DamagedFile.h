#pragma once

#include "backend/database/Connection.h"

#include <cstdint>
#include <functional>
#include <string>

namespace backend {

/// A damaged database, read into memory with the latest changes from SQLite's -wal file. Replaces unreadable pages, so
/// that SQLite skips them instead of stopping at the first one. Page numbers start at 1.
class DamagedFile {
public:
    /// Doesn't change the file. Throws Failure if it can't be opened.
    explicit DamagedFile(const std::filesystem::path& file);

    sqlite3* Connection() const { return connection.get(); }

    /// Calls `read` for each index page of the file. During the call, the table with this root page contains only the
    /// rows of that page. So `read` also finds rows that SQLite can't reach, because an inner node of the table's
    /// B-tree or the list of tables is damaged, but it must skip the rows of other tables.
    ///
    /// Works only for tables WITHOUT ROWID, because SQLite stores their rows in index pages.
    void ReadEachPageAs(int64_t rootPage, const std::function<void()>& read);

private:
    void ReplaceUnreadablePages();
    void ReplaceDamagedSchema();
    void ReplacePage(size_t offset, const std::string& page);
    size_t ReadUint16(size_t offset) const;
    void WriteUint16(size_t offset, size_t number);
    void ConvertToLeafPage(size_t offset);

    std::string content;
    const size_t size; ///< size of the file; `content` is longer
    backend::Connection connection;
};

} // namespace backend
