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
    /// `firstTables` contains the statements that create the first tables of every database. The root pages of these
    /// tables have the same numbers in every file.
    DamagedFile(const std::filesystem::path& file, const std::vector<const char*>& firstTables);

    sqlite3* Connection() const { return connection.get(); }

    int64_t PageCount() const { return pageCount; }
    /// Makes the table with the root page `firstPage` contain only the rows of `page`. Returns false if `page` isn't an
    /// index page, which means that it has no rows. Works only for tables WITHOUT ROWID.
    bool ShowOnly(int64_t page, int64_t firstPage);

private:
    size_t Number(size_t place) const;
    void SetNumber(size_t place, size_t number);
    void TurnIntoLeaf(size_t place);

    std::string content;
    const size_t pageSize;
    const int64_t pageCount;
    std::unique_ptr<sqlite3, int (*)(sqlite3*)> connection;
};

} // namespace backend
