#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

struct sqlite3;
struct sqlite3_stmt;

namespace backend {

class DamagedFile;

/// An SQL statement and its result, which is read row by row.
class Query {
public:
    bool Next(); ///< moves to the next row; returns false after the last one

    std::string Text(int column) const;
    int64_t Number(int column) const;
    std::vector<uint8_t> Bytes(int column) const;

private:
    friend class Database;
    Query(sqlite3* database, const char* sql);
    template <class... Values>
    Query(sqlite3* database, const char* sql, const Values&... values) : Query(database, sql) {
        (Bind(values), ...);
    }

    std::vector<std::string> ColumnNames() const;
    /// Runs this statement with the values in the current row of the query `source` as its parameters.
    void BindRowAndRun(const Query& source);
    void Bind(int64_t value);
    void Bind(std::string_view value);
    void Bind(std::span<const uint8_t> value);
    void Bind(const std::vector<uint8_t>& value) { Bind(std::span(value)); }
    void Bind(const std::string& value) { Bind(std::string_view(value)); }
    void Bind(const char* value) { Bind(std::string_view(value)); }
    void Check(int result) const;

    std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> statement;
    int bound = 0;
};

/// Stores all data of the backend in one SQLite file, which only its owner can access. Completed writes survive a
/// crash. Not thread-safe, but the process may open the same file several times.
///
/// The first statement opens the file, and creates it if necessary. Until Close() is called, other processes can't use
/// the file: they wait for up to 5 seconds, then fail. Methods throw Failure, or Damage if the file must be repaired
/// with Repair().
class Database {
public:
    explicit Database(std::filesystem::path file) : file(std::move(file)) {}

    void Open(); ///< opens the file if it is closed; all statements do this, too
    bool IsOpen() const { return connection != nullptr; }
    /// Closes the file until the next statement, which opens it again but doesn't create a new one.
    void Close() { connection.reset(); }

    /// Replaces a damaged database with a new one that contains all readable data. Keeps the damaged file under another
    /// name. This process must close the database first.
    static void Repair(const std::filesystem::path& file);

    /// Reads the whole database to find damage before the data is needed. Throws Damage if there is any.
    void Check();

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
    void Configure();
    void MigrateSchema();
    size_t Version();
    void ImportFrom(const std::string& damagedFile);
    bool CopyTables(sqlite3* damaged);
    void CopyUnreachableRows(DamagedFile& damaged, const std::string& table, const std::string& condition);
    bool Copy(sqlite3* damaged, const std::string& select, const std::string& into,
              const std::string& condition = "TRUE");
    int ChangedRowCount() const;

    using Connection = std::unique_ptr<sqlite3, int (*)(sqlite3*)>;
    static Connection Connect(const std::string& file);

    const std::filesystem::path file;
    Connection connection{nullptr, nullptr}; ///< null while the file is closed
    bool wasOpened = false;
    bool hasOpeningFailed = false; ///< the result of the last attempt
};

} // namespace backend
