#pragma once

#include <filesystem>
#include <memory>

struct sqlite3;

namespace backend {

/// An open SQLite file.
using Connection = std::unique_ptr<sqlite3, int (*)(sqlite3*)>;

constexpr int lockTimeout = 5000; ///< milliseconds for which a new connection waits until others release the file

/// One of SQLite's file systems. Without it, SQLite would map a file into memory. Writing to this file ends the process
/// if a btrfs disk or the user's quota is full. With it, only one process at a time can use the database.
constexpr const char* usualFileSystem = "unix-excl";

/// Opens an existing SQLite file. Throws Failure if it can't be opened.
Connection Connect(const std::filesystem::path& file, const char* fileSystem = usualFileSystem);

/// Throws the latest error of the connection: Damage if a part of the file can't be read, otherwise Failure.
[[noreturn]] void ThrowLatestError(sqlite3* connection);

} // namespace backend
