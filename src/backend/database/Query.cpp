#include "backend/database/Query.h"

#include "backend/database/Connection.h"

#include <sqlite3.h>

namespace backend {

Query::Query(sqlite3* database, const char* sql) : statement(nullptr, sqlite3_finalize) {
    sqlite3_stmt* made = nullptr;
    const int result = sqlite3_prepare_v2(database, sql, -1, &made, nullptr);
    statement.reset(made);
    if (result != SQLITE_OK)
        ThrowLatestError(database);
}

void Query::Check(int result) const {
    if (result != SQLITE_OK)
        ThrowLatestError(sqlite3_db_handle(statement.get()));
}

void Query::Bind(int64_t value) {
    Check(sqlite3_bind_int64(statement.get(), ++bound, value));
}

void Query::Bind(std::string_view value) {
    const char* text = value.data() ? value.data() : "";
    Check(sqlite3_bind_text64(statement.get(), ++bound, text, value.size(), SQLITE_TRANSIENT, SQLITE_UTF8));
}

void Query::Bind(std::span<const uint8_t> value) {
    const void* bytes = value.data() ? static_cast<const void*>(value.data()) : "";
    Check(sqlite3_bind_blob64(statement.get(), ++bound, bytes, value.size(), SQLITE_TRANSIENT));
}

bool Query::Next() {
    const int result = sqlite3_step(statement.get());
    if (result != SQLITE_ROW && result != SQLITE_DONE)
        ThrowLatestError(sqlite3_db_handle(statement.get()));
    return result == SQLITE_ROW;
}

std::string Query::Text(int column) const {
    const auto bytes = Bytes(column);
    return {bytes.begin(), bytes.end()};
}

int64_t Query::Number(int column) const {
    return sqlite3_column_int64(statement.get(), column);
}

std::vector<uint8_t> Query::Bytes(int column) const {
    const auto* bytes = static_cast<const uint8_t*>(sqlite3_column_blob(statement.get(), column));
    return {bytes, bytes + sqlite3_column_bytes(statement.get(), column)};
}

} // namespace backend
