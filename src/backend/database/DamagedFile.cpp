#include "backend/database/DamagedFile.h"

#include "backend/common/Failure.h"
#include "backend/database/PageReader.h"
#include "backend/database/Query.h"
#include "backend/database/Schema.h"

#include <sqlite3.h>

#include <algorithm>

namespace backend {

namespace {

/// First byte of a b-tree page in an SQLite file. Overflow pages, which continue a long value, begin with 0.
enum PageKind : char { InnerIndex = 2, InnerTable = 5, IndexLeaf = 10, TableLeaf = 13 };

/// Returns a valid page that replaces an unreadable one, so that SQLite continues with the next page. It has one row,
/// because SQLite doesn't accept empty pages. The row's primary key is null, so the repaired database rejects it.
std::string MakePlaceholderPage() {
    constexpr size_t row = pageSize - 4;
    constexpr char high = char(row / 256), low = char(row % 256);
    std::string page{IndexLeaf, 0, 0, 0, 1, high, low, 0, high, low};
    page.resize(pageSize);
    return page.replace(row, 3, "\2\2\0", 3);
}

backend::Connection ConnectToMemory() {
    sqlite3* opened = nullptr;
    sqlite3_open(":memory:", &opened);
    return {opened, sqlite3_close};
}

backend::Connection ConnectToPages(std::string& pages) {
    auto connection = ConnectToMemory();
    const auto size = sqlite3_int64(pages.size());
    sqlite3_deserialize(connection.get(), "main", reinterpret_cast<unsigned char*>(pages.data()), size, size,
                        SQLITE_DESERIALIZE_READONLY);
    return connection;
}

/// Returns the SQL statements and root pages of the tables in the first schema version. They are the same in every
/// undamaged database. Returns an empty string if the schema can't be read.
std::string DescribeFirstTables(sqlite3* database) {
    try {
        Query found(database,
                    "SELECT group_concat(rootpage || sql) FROM"
                    " (SELECT * FROM sqlite_schema WHERE type = 'table' ORDER BY rowid LIMIT ?)",
                    int64_t(schemaSteps.front().size()));
        return found.Next() ? found.Text(0) : "";
    } catch (const Failure&) {
        return "";
    }
}

} // namespace

DamagedFile::DamagedFile(const std::filesystem::path& file)
    : content(ReadDamagedPages(file)), size(content.size()), connection(nullptr, nullptr) {
    constexpr size_t maxLostPages = 4096; // pages to append, in case the end of the file is missing
    content.resize(content.size() + maxLostPages * pageSize);
    ReplaceUnreadablePages();
    content.replace(0, validHeader.size(), validHeader);
    connection = ConnectToPages(content);
    ReplaceDamagedSchema();
}

/// If the tables in the first page are damaged, replaces the page with that of a new database.
void DamagedFile::ReplaceDamagedSchema() {
    const auto sample = ConnectToMemory();
    for (const char* statement : schemaSteps.front())
        Query(sample.get(), statement).Next();
    if (DescribeFirstTables(Connection()) == DescribeFirstTables(sample.get()))
        return;
    const size_t start = validHeader.size();
    content.replace(start, pageSize - start, ReadPages(sample.get()), start, pageSize - start);
    connection = ConnectToPages(content);
}

void DamagedFile::ReplaceUnreadablePages() {
    const std::string kinds{0, InnerIndex, InnerTable, IndexLeaf, TableLeaf};
    const std::string nothing(pageSize, '\0'), placeholder = MakePlaceholderPage();
    for (size_t page = pageSize; page < content.size(); page += pageSize)
        if (kinds.find(content[page]) == std::string::npos || content.compare(page, pageSize, nothing) == 0)
            content.replace(page, pageSize, placeholder);
}

void DamagedFile::ReadEachPageAs(int64_t rootPage, const std::function<void()>& read) {
    const size_t root = size_t(rootPage - 1) * pageSize;
    const std::string original = content.substr(root, pageSize);
    for (size_t offset = pageSize; offset < size; offset += pageSize) {
        const std::string page = offset == root ? original : content.substr(offset, pageSize);
        if (page[0] != InnerIndex && page[0] != IndexLeaf)
            continue;
        ReplacePage(root, page);
        if (page[0] == InnerIndex)
            ConvertToLeafPage(root);
        read();
    }
    ReplacePage(root, original);
}

void DamagedFile::ReplacePage(size_t offset, const std::string& page) {
    content.replace(offset, pageSize, page);
    constexpr size_t changeCounter = 24;
    ++content[changeCounter]; // a new value makes SQLite read the pages again
}

/// Makes the rows of an inner index page readable without its child pages. An inner page has a 4-byte child page number
/// before each row, and its list of row offsets begins 4 bytes later than in a leaf page.
void DamagedFile::ConvertToLeafPage(size_t offset) {
    constexpr size_t rowCount = 3, innerList = 12, leafList = 8, numberSize = 4;
    const size_t listEnd = std::min(innerList + 2 * ReadUint16(offset + rowCount), pageSize - 1);
    for (size_t row = innerList; row < listEnd; row += 2)
        WriteUint16(offset + row - innerList + leafList, ReadUint16(offset + row) + numberSize);
    content[offset] = IndexLeaf;
}

size_t DamagedFile::ReadUint16(size_t offset) const {
    return uint8_t(content[offset]) * 256u + uint8_t(content[offset + 1]);
}

void DamagedFile::WriteUint16(size_t offset, size_t number) {
    content[offset] = char(number / 256);
    content[offset + 1] = char(number % 256);
}

} // namespace backend
