#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <vector>

struct sqlite3;

namespace backend {

/// A damaged database, read into memory, where SQLite passes over the pages that make no sense. In the file it stops at
/// the first of them. Pages count from 1.
class DamagedFile {
public:
    /// These are the tables with which every database begins, so all of them have their first pages at the same places.
    DamagedFile(const std::filesystem::path& file, const std::vector<const char*>& firstTables);

    sqlite3* Connection() const { return connection.get(); }

    int64_t PageCount() const { return pageCount; }
    /// From now on, the table with this first page has the rows of the other one, and no more. False when that page can
    /// have none. For tables without row numbers.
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
