#pragma once

#include "backend/database/Connection.h"
#include "backend/database/Query.h"

#include <filesystem>

namespace backend {

/// Stores all data of the backend in one SQLite file, and can keep a copy of it. Only their owner can access them.
/// Completed writes survive a crash. Not thread-safe, but the process may open the same file several times.
///
/// The first statement opens the file, and creates it if necessary. Until Close() is called, other processes can't use
/// the file: they wait for up to 5 seconds, then fail. Methods throw Failure, or Damage if the file is damaged. If the
/// folder can't be created or written, they can also throw std::filesystem::filesystem_error.
class Database {
public:
    explicit Database(std::filesystem::path file) : file(std::move(file)) {}

    void Open(); ///< opens the file if it is closed; all statements do this, too
    bool IsOpen() const { return connection != nullptr; }
    /// Closes the file until the next statement, which opens it again but doesn't create a new one.
    void Close() { connection.reset(); }

    /// Reads the whole database to find damage before the data is needed. Replaces a damaged database with its copy.
    void CheckAndRestore();
    /// Checks the database as well, then replaces its copy in the background.
    void SaveCopy();
    bool HasAccounts();

    // In Ask() and Run(), `values` replace the question marks in `sql`, in order.

    template <class... Values>
    Query Ask(const char* sql, const Values&... values) {
        Open();
        return Query(connection.get(), sql, values...);
    }

    /// Runs a statement that returns no rows, or whose rows aren't needed. Returns the number of changed rows.
    template <class... Values>
    int Run(const char* sql, const Values&... values) {
        Open();
        Query query(connection.get(), sql, values...);
        while (query.Next()) {
        }
        return ChangedRowCount();
    }

    /// An SQL transaction. The destructor rolls it back if Commit() wasn't called.
    class Transaction {
    public:
        explicit Transaction(Database& database) : database(database) { database.Run("BEGIN IMMEDIATE"); }
        ~Transaction();
        void Commit();

    private:
        Database& database;
        bool open = true;
    };

private:
    void OpenInLockedFolder();
    bool IsDamaged();
    void Check();
    void Configure();
    void MigrateSchema();
    bool SchemaContains(const char* statement);
    size_t Version();
    int ChangedRowCount() const;

    const std::filesystem::path file;
    Connection connection{nullptr, nullptr}; ///< null while the file is closed
    bool wasOpened = false;
    bool hasOpeningFailed = false; ///< the result of the last attempt
};

} // namespace backend
