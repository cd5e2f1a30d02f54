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

/// The result of one SQL statement, row by row. Binds the values to the statement's question marks in order.
class Query {
public:
    bool Next(); ///< false after the last row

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

    std::vector<std::string> Columns() const;
    void RunWith(const Query& row); ///< runs the statement again with the values of `row`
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

/// All data of the backend, in one SQLite file that only its owner may read. Completed writes survive a crash. One
/// thread at a time; other processes may open the file too. Throws Failure, and Damage if only Repair() helps.
class Database {
public:
    explicit Database(const std::filesystem::path& file);

    /// Replaces a damaged database with a new one that has all data that can still be read. Keeps the damaged file
    /// under another name. Requires that this process has closed the database.
    static void Repair(const std::filesystem::path& file);

    /// Reads the whole database, so that damage is found before the data is needed. Throws Damage.
    void Check();

    template <class... Values>
    Query Ask(const char* sql, const Values&... values) {
        return Query(connection.get(), sql, values...);
    }

    /// Runs a statement without a result. Returns the number of changed rows.
    template <class... Values>
    int Run(const char* sql, const Values&... values) {
        Query query(connection.get(), sql, values...);
        while (query.Next()) {
        }
        return Changes();
    }

    /// Rolls back on destruction unless it was committed.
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
    void Open(const std::filesystem::path& file);
    void MigrateSchema();
    size_t Version();
    void ImportFrom(const std::string& damagedFile);
    bool CopyTables(sqlite3* damaged);
    void CopyPages(DamagedFile& damaged, const std::string& table, const std::string& look);
    bool Copy(sqlite3* damaged, const std::string& select, const std::string& into, const std::string& look = "TRUE");
    int Changes() const;

    using Connection = std::unique_ptr<sqlite3, int (*)(sqlite3*)>;
    static Connection Connect(const std::string& file);

    Connection connection;
};

} // namespace backend
