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

/// The answer to one statement, row by row. Values are bound in the order of its question marks.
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
    void RunWith(const Query& row); ///< anew, with its values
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

/// Everything the backend keeps, in one file that only its owner may read. What was written stays written, whatever
/// ends the process. One thread at a time; other processes may have it open too. Throws Failure, and Damage where only
/// Repair helps.
class Database {
public:
    explicit Database(const std::filesystem::path& file);

    /// Puts a new one in the place of a damaged one, with all that can still be read of it. The damaged file is kept
    /// under another name. Nobody may have it open here.
    static void Repair(const std::filesystem::path& file);

    /// Reads all of it, so that damage shows before somebody needs what lies there.
    void Check();

    template <class... Values>
    Query Ask(const char* sql, const Values&... values) {
        return Query(connection.get(), sql, values...);
    }

    /// For statements without an answer; returns how many rows they changed.
    template <class... Values>
    int Run(const char* sql, const Values&... values) {
        Query query(connection.get(), sql, values...);
        while (query.Next()) {
        }
        return Changes();
    }

    /// Undoes everything since its beginning, unless it is committed.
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
    void BringUpToDate();
    size_t Version();
    void TakeOver(const std::string& damagedFile);
    bool CopyTables(sqlite3* damaged);
    void CopyPages(DamagedFile& damaged, const std::string& table, const std::string& look);
    bool Copy(sqlite3* damaged, const std::string& select, const std::string& into, const std::string& look = "TRUE");
    int Changes() const;

    using Connection = std::unique_ptr<sqlite3, int (*)(sqlite3*)>;
    static Connection Connect(const std::string& file);

    Connection connection;
};

} // namespace backend
