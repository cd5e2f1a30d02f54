#pragma once

#include "backend/database/Connection.h"

#include <string>

namespace backend {

constexpr size_t pageSize = 4096; ///< bytes; SQLite's default

/// A valid header, which is the start of a database's first page. It contains no page count, so that SQLite calculates
/// the count from the file size.
extern const std::string validHeader;

/// Returns all pages of a database, with the latest changes from its -wal file.
std::string ReadPages(sqlite3* database);

/// Like ReadPages(), but also reads a damaged file. Pages that the disk can't read contain zeros. Doesn't change the
/// file. Throws Failure if it can't be opened.
std::string ReadDamagedPages(const std::filesystem::path& file);

} // namespace backend
