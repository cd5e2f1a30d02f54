#include "backend/database/DamagedFile.h"

#include "backend/common/Failure.h"
#include "engine/core/Files.h"

#include <sqlite3.h>

#include <algorithm>
#include <bit>

namespace backend {

namespace {

/// First byte of a b-tree page in an SQLite file. Overflow pages, which continue a long value, begin with 0.
enum PageKind : char { InnerIndex = 2, InnerTable = 5, IndexLeaf = 10, TableLeaf = 13 };

size_t PageSizeOf(const std::string& content) {
    constexpr size_t usual = 4096;
    const size_t told = content.size() < 18 ? 0 : uint8_t(content[16]) * 256u + uint8_t(content[17]);
    return std::has_single_bit(told) && told >= 512 ? told : usual;
}

/// Returns a valid page that replaces an unreadable one, so that SQLite continues with the next page. It has one row,
/// because SQLite doesn't accept empty pages. The row's primary key is null, so the repaired database rejects it.
std::string MakePlaceholderPage(size_t size) {
    const size_t row = size - 4;
    const char high = char(row / 256), low = char(row % 256);
    std::string page{IndexLeaf, 0, 0, 0, 1, high, low, 0, high, low};
    page.resize(size);
    return page.replace(row, 3, "\2\2\0", 3);
}

} // namespace

DamagedFile::DamagedFile(const std::filesystem::path& file, const std::vector<const char*>& firstTables)
    : content(engine::ReadText(file)), pageSize(PageSizeOf(content)), pageCount(int64_t(content.size() / pageSize + 1)),
      connection(nullptr, sqlite3_close) {
    constexpr size_t maxLostPages = 4096; // pages to append, in case the end of the file is missing
    content.resize((size_t(pageCount) + maxLostPages) * pageSize);
    const std::string kinds{0, InnerIndex, InnerTable, IndexLeaf, TableLeaf};
    const std::string nothing(pageSize, '\0'), passable = MakePlaceholderPage(pageSize);
    for (size_t page = pageSize; page < content.size(); page += pageSize)
        if (kinds.find(content[page]) == std::string::npos || content.compare(page, pageSize, nothing) == 0)
            content.replace(page, pageSize, passable);

    sqlite3* opened = nullptr;
    sqlite3_open(":memory:", &opened);
    connection.reset(opened);
    const auto run = [&](const std::string& statement) {
        if (sqlite3_exec(opened, statement.c_str(), nullptr, nullptr, nullptr) != SQLITE_OK)
            throw Failure(ErrorCode::StorageFailed, sqlite3_errmsg(opened));
    };
    run("PRAGMA page_size = " + std::to_string(pageSize));
    std::ranges::for_each(firstTables, run);
    sqlite3_int64 size = 0;
    const std::unique_ptr<unsigned char, void (*)(void*)> sound(sqlite3_serialize(opened, "main", &size, 0),
                                                                sqlite3_free);
    content.replace(0, pageSize, reinterpret_cast<const char*>(sound.get()), pageSize);
    constexpr size_t pagesInUse = 28;
    content.replace(pagesInUse, 4, 4, '\0'); // 0 makes SQLite calculate the page count from the file size
    size = sqlite3_int64(content.size());
    sqlite3_deserialize(opened, "main", reinterpret_cast<unsigned char*>(content.data()), size, size,
                        SQLITE_DESERIALIZE_READONLY);
}

bool DamagedFile::CopyOverRootPage(int64_t page, int64_t rootPage) {
    const size_t from = size_t(page - 1) * pageSize, shown = size_t(rootPage - 1) * pageSize;
    if (content[from] != InnerIndex && content[from] != IndexLeaf)
        return false;
    content.replace(shown, pageSize, content, from, pageSize);
    if (content[shown] == InnerIndex)
        ConvertToLeafPage(shown);
    constexpr size_t changeCounter = 24;
    ++content[changeCounter]; // a new value makes SQLite read the pages again
    return true;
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
