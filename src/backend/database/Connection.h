#pragma once

#include <filesystem>
#include <memory>

struct sqlite3;

namespace backend {

/// An open SQLite file.
using Connection = std::unique_ptr<sqlite3, int (*)(sqlite3*)>;

constexpr int lockTimeout = 5000; ///< milliseconds for which a new connection waits until others release the file

/// Opens an existing SQLite file. Throws Failure if it can't be opened.
Connection Connect(const std::filesystem::path& file);

/// Throws the latest error of the connection: Damage if a part of the file can't be read, otherwise Failure.
[[noreturn]] void ThrowLatestError(sqlite3* connection);

} // namespace backend
