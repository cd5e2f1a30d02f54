#include "backend/database/DatabaseRepair.h"

#include "backend/common/Failure.h"
#include "backend/database/DamagedFile.h"
#include "backend/database/Database.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

#include <functional>
#include <optional>

namespace backend {

namespace {

/// Suffixes of the database file and of SQLite's additional files. Older versions of the application used the -shm
/// file.
constexpr const char* parts[] = {"", "-wal", "-shm"};

/// Returns the path at which RepairDatabase() creates the new database. If this file exists but the old database
/// doesn't, RepairDatabase() was interrupted while it replaced the old file. The new database is complete in that case.
std::filesystem::path RepairedPath(const std::filesystem::path& file) {
    return file.string() + ".mended";
}

void RenameDamaged(const std::filesystem::path& file) {
    const std::string aside = file.string() + ".damaged-" + std::to_string(engine::Clock::Get().UnixMilliseconds());
    for (const char* part : parts) {
        const std::filesystem::path from = file.string() + part;
        if (std::filesystem::exists(from))
            std::filesystem::rename(from, aside + part);
    }
    engine::Log::Error("[Backend] the database is damaged; it was renamed to " + aside);
}

/// Replaces the damaged database with the repaired one. Renames all files of the damaged database first. Otherwise
/// SQLite would apply the old -wal file to the repaired database.
void ReplaceWithRepaired(const std::filesystem::path& file) {
    RenameDamaged(file);
    std::filesystem::rename(RepairedPath(file), file);
    engine::Delete(RepairedPath(file).string() + "-wal"); // RepairDatabase() has emptied this file
}

/// Copies all readable data of a damaged database to a new one.
class Recovery {
public:
    explicit Recovery(Database& recovered) : recovered(recovered) {}
    void ImportFrom(const std::filesystem::path& damagedFile);

private:
    void CopyTables(sqlite3* damaged);
    void RestoreAddresses();
    void ReadEachPageAs(const std::string& table, DamagedFile& damaged, const std::function<void()>& copyRows);
    bool Copy(sqlite3* damaged, const std::string& select, const std::string& into,
              const std::string& condition = "TRUE");

    Database& recovered;
};

void Recovery::ImportFrom(const std::filesystem::path& damagedFile) {
    // Write first. This fails at once if the disk is disconnected, but reading could take a minute for each page.
    Database::Transaction transaction(recovered);
    DamagedFile pages(damagedFile);
    sqlite3* damaged = pages.Connection();
    // If the disk lost the latest version of a page, the file can contain an old and a new version of a record. SQLite
    // finds the new one if it searches for the key.
    Copy(damaged, "SELECT found.* FROM records CROSS JOIN records found USING (place, key)", "records");
    CopyTables(damaged);
    Copy(damaged, "SELECT provider, subject, account FROM providers INDEXED BY provider_owners",
         "providers (provider, subject, account)");
    Copy(damaged, "SELECT token, account, provider FROM sessions INDEXED BY session_owners", "sessions");
    recovered.Run("CREATE TEMP TABLE address_copies (email, account)");
    ReadEachPageAs("records", pages, [&] {
        Copy(damaged, "SELECT * FROM records", "records", "json_valid(json) AND json LIKE '{%'");
        // Two indexes contain only the e-mail address and the id of each account. Users could write a record that looks
        // like such a row, but it would have a third column.
        Copy(damaged, "SELECT place, key FROM records WHERE typeof(json) = 'null'", "address_copies",
             "place LIKE '%@%'");
    });
    ReadEachPageAs("accounts", pages, [&] {
        Copy(damaged, "SELECT * FROM accounts", "accounts", "typeof(verified) = 'integer' AND password > ''");
    });
    RestoreAddresses();
    transaction.Commit();
}

/// Corrects the ids and e-mail addresses of the accounts, and finds lost accounts. The damaged file contains these
/// values three times: in the table and in two indexes. One damaged bit in the table would separate a user from the
/// records, so use the values that most copies contain.
void Recovery::RestoreAddresses() {
    for (const char* statement : {
             "INSERT INTO address_copies SELECT email, id FROM accounts WHERE email > ''",
             "CREATE TEMP TABLE owners (email UNIQUE, account UNIQUE)",
             "INSERT OR IGNORE INTO owners SELECT * FROM address_copies GROUP BY email, account ORDER BY count(*) DESC",
             "UPDATE OR IGNORE accounts SET id = account, email = owners.email FROM owners"
             " WHERE id = account OR accounts.email = owners.email",
             "INSERT OR IGNORE INTO lost_accounts SELECT * FROM owners WHERE account NOT IN (SELECT id FROM accounts)",
         })
        recovered.Run(statement);
}

/// Calls `copyRows` for each page of the file, while `table` contains only the rows of this page. So `copyRows` finds
/// rows that SQLite can't reach, because an inner node of the table's B-tree or the list of tables is damaged. It must
/// skip the rows of other tables.
void Recovery::ReadEachPageAs(const std::string& table, DamagedFile& damaged, const std::function<void()>& copyRows) {
    auto found = recovered.Ask("SELECT rootpage FROM sqlite_schema WHERE name = ?", table);
    found.Next();
    const int64_t rootPage = found.Number(0);
    const auto read = [&](int64_t page) {
        if (damaged.CopyOverRootPage(page, rootPage))
            copyRows();
    };
    // Read the root page first. To read any other page, read() overwrites the root page in memory.
    read(rootPage);
    for (int64_t page = 2; page <= damaged.PageCount(); ++page)
        read(page);
}

/// Copies the readable rows of all tables from `damaged` to the new database.
void Recovery::CopyTables(sqlite3* damaged) {
    auto names = recovered.Ask("SELECT name FROM sqlite_schema WHERE type = 'table'");
    while (names.Next()) {
        const std::string table = names.Text(0), rows = "SELECT * FROM " + table + " ORDER BY 1 ";
        if (!Copy(damaged, rows + "ASC", table))
            Copy(damaged, rows + "DESC", table);
    }
}

/// Copies the rows that the query `select` finds in `damaged` to the table `into` of the new database. Skips rows that
/// already exist or don't meet the SQL `condition`. Also skips unreadable rows, but then returns false.
bool Recovery::Copy(sqlite3* damaged, const std::string& select, const std::string& into,
                    const std::string& condition) {
    constexpr int maxUnreadableInARow = 20;
    const std::string fromOffset = select + " LIMIT -1 OFFSET ?";
    std::optional<Query> rows, insert;
    int64_t offset = 0;
    bool isComplete = true;
    for (int unreadable = 0; unreadable < maxUnreadableInARow; ++offset) {
        try {
            if (!rows) {
                rows.emplace(Query(damaged, fromOffset.c_str(), offset));
                const std::string row = "SELECT ? AS " + engine::Join(rows->ColumnNames(), ", ? AS ");
                insert.emplace(recovered.Ask(
                    ("INSERT OR IGNORE INTO " + into + " SELECT * FROM (" + row + ") WHERE " + condition).c_str()));
            }
            if (!rows->Next())
                return isComplete;
        } catch (const Failure&) {
            rows.reset();
            isComplete = false;
            ++unreadable;
            continue;
        }
        unreadable = 0;
        insert->BindRowAndRun(*rows);
    }
    return false;
}

} // namespace

/// Writes the repaired database to a new file, and replaces the damaged file only when the new one is complete.
/// Otherwise, data would be lost if the disk is full or the process is killed.
void RepairDatabase(const std::filesystem::path& file) {
    for (const char* part : parts)
        engine::Delete(RepairedPath(file).string() + part);
    {
        Database recovered(RepairedPath(file));
        Recovery(recovered).ImportFrom(file);
        recovered.Run("PRAGMA wal_checkpoint(TRUNCATE)");
    }
    ReplaceWithRepaired(file);
}

void CompleteInterruptedRepair(const std::filesystem::path& file) {
    if (!std::filesystem::exists(file) && std::filesystem::exists(RepairedPath(file)))
        ReplaceWithRepaired(file);
}

} // namespace backend
