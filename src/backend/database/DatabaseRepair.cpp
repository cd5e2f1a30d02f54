#include "backend/database/DatabaseRepair.h"

#include "backend/common/Failure.h"
#include "backend/database/DamagedFile.h"
#include "backend/database/Database.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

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
    void CopyOtherTables(sqlite3* damaged);
    void CopyRecordsAndAccounts(DamagedFile& damaged);
    void CopyProviders(sqlite3* damaged);
    void CopySessions(sqlite3* damaged);
    int64_t RootPage(const char* table);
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
    CopyOtherTables(damaged);
    CopyRecordsAndAccounts(pages);
    CopyProviders(damaged);
    CopySessions(damaged);
    transaction.Commit();
}

/// Copies the records and accounts, including those that SQLite can't reach.
///
/// An e-mail address and the id of its account never change, and the damaged file contains them three times: in the
/// table and in two indexes. So each address gets the id that most copies contain, or none if two users have equal
/// claims. Only a row of the table with the same address and id can add a password. Otherwise, a damaged row could open
/// the account of another user. An account without a password is safe: its owner asks for a new one by e-mail.
void Recovery::CopyRecordsAndAccounts(DamagedFile& damaged) {
    recovered.Run("CREATE TEMP TABLE account_copies (account, email, verified DEFAULT 1, password DEFAULT '',"
                  " name DEFAULT '', photo DEFAULT '')");
    damaged.ReadEachPageAs(RootPage("records"), [&] {
        Copy(damaged.Connection(), "SELECT * FROM records", "records", "json_valid(json) AND json LIKE '{%'");
        // Two indexes contain only the e-mail address and the id of each account. Users could write a record that looks
        // like such a row, but it would have a third column.
        Copy(damaged.Connection(), "SELECT place, key FROM records WHERE typeof(json) = 'null'",
             "account_copies (email, account)", "place IS NULL OR place LIKE '%@%'");
    });
    damaged.ReadEachPageAs(RootPage("accounts"), [&] {
        Copy(damaged.Connection(), "SELECT * FROM accounts", "account_copies",
             "typeof(verified) = 'integer' AND password > ''");
    });
    // Users of identity providers have no address and no password.
    Copy(damaged.Connection(), "SELECT * FROM accounts", "accounts", "email IS NULL AND password = ''");
    // The weight is the number of copies. Among equal ones, an account with records wins. If there are two passwords,
    // one of them is from an old page.
    recovered.Run("INSERT OR IGNORE INTO accounts SELECT account, email, verified, password, name, photo FROM"
                  " (SELECT account, email, min(verified) AS verified,"
                  " iif(count(DISTINCT nullif(password, '')) = 1, max(password), '') AS password,"
                  " max(name) AS name, max(photo) AS photo, count(*)"
                  " + (account IN (SELECT substr(place, 1, instr(place || '/', '/') - 1) FROM records)) / 2.0 AS weight"
                  " FROM account_copies GROUP BY account, email)"
                  " GROUP BY ifnull(email, account), weight HAVING count(*) = 1 ORDER BY weight DESC");
}

/// Copies the rows that lead users of identity providers to their accounts. An index contains a copy of each row.
/// Chooses between different copies like CopyRecordsAndAccounts(), but among equal ones, an existing account wins.
void Recovery::CopyProviders(sqlite3* damaged) {
    recovered.Run("CREATE TEMP TABLE provider_copies (provider, subject, account, name DEFAULT '', email DEFAULT '',"
                  " photo DEFAULT '')");
    Copy(damaged, "SELECT * FROM providers ORDER BY 1", "provider_copies");
    Copy(damaged, "SELECT provider, subject, account FROM providers INDEXED BY provider_owners",
         "provider_copies (provider, subject, account)");
    recovered.Run("INSERT OR IGNORE INTO providers SELECT provider, subject, account, name, email, photo FROM"
                  " (SELECT provider, subject, account, max(name) AS name, max(email) AS email, max(photo) AS photo,"
                  " count(*) + (account IN (SELECT id FROM accounts)) / 2.0 AS weight"
                  " FROM provider_copies GROUP BY provider, subject, account)"
                  " GROUP BY provider, subject, weight HAVING count(*) = 1 ORDER BY weight DESC");
}

/// Copies the sessions whose accounts exist. An index contains a copy of each row.
void Recovery::CopySessions(sqlite3* damaged) {
    const std::string accountExists = "account IN (SELECT id FROM accounts)";
    Copy(damaged, "SELECT * FROM sessions ORDER BY 1", "sessions", accountExists);
    Copy(damaged, "SELECT token, account, provider FROM sessions INDEXED BY session_owners", "sessions", accountExists);
}

int64_t Recovery::RootPage(const char* table) {
    auto found = recovered.Ask("SELECT rootpage FROM sqlite_schema WHERE name = ?", table);
    found.Next();
    return found.Number(0);
}

/// Copies the readable rows of all tables except accounts, providers and sessions.
void Recovery::CopyOtherTables(sqlite3* damaged) {
    auto names = recovered.Ask("SELECT name FROM sqlite_schema WHERE type = 'table'"
                               " AND name NOT IN ('accounts', 'providers', 'sessions')");
    while (names.Next()) {
        const std::string table = names.Text(0), rows = "SELECT * FROM " + table;
        // Read the rows as they are stored first, because ORDER BY needs the index of photos, which may be damaged.
        if (!Copy(damaged, rows, table))
            Copy(damaged, rows + " ORDER BY 1 DESC", table);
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
