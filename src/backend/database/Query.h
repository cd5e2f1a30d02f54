#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

struct sqlite3;
struct sqlite3_stmt;

namespace backend {

/// An SQL statement and its result, which is read row by row.
class Query {
public:
    /// `values` replace the question marks in `sql`, in order.
    template <class... Values>
    Query(sqlite3* connection, const char* sql, const Values&... values) : Query(connection, sql) {
        (Bind(values), ...);
    }
    Query(sqlite3* connection, const char* sql);

    bool Next(); ///< moves to the next row; returns false after the last one

    std::string Text(int column) const;
    int64_t Number(int column) const;
    std::vector<uint8_t> Bytes(int column) const;

private:
    void Bind(int64_t value);
    void Bind(std::string_view value);
    void Bind(std::span<const uint8_t> value);
    void Check(int result) const;

    std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> statement;
    int bound = 0;
};

} // namespace backend
