#include "backend/database/Schema.h"

namespace backend {

const std::vector<Statements> schemaSteps = {
    {
        "CREATE TABLE accounts (id TEXT PRIMARY KEY, email TEXT UNIQUE, verified INTEGER NOT NULL DEFAULT 0,"
        " password TEXT NOT NULL DEFAULT '', name TEXT NOT NULL DEFAULT '', photo TEXT NOT NULL DEFAULT '')"
        " WITHOUT ROWID",
        "CREATE TABLE providers (provider TEXT, subject TEXT, account TEXT NOT NULL, name TEXT NOT NULL DEFAULT '',"
        " email TEXT NOT NULL DEFAULT '', photo TEXT NOT NULL DEFAULT '', PRIMARY KEY (provider, subject))"
        " WITHOUT ROWID",
        "CREATE TABLE sessions (token BLOB PRIMARY KEY, account TEXT NOT NULL, provider TEXT NOT NULL) WITHOUT ROWID",
        "CREATE TABLE links (token BLOB PRIMARY KEY, account TEXT NOT NULL, purpose INTEGER NOT NULL,"
        " expires INTEGER NOT NULL) WITHOUT ROWID",
        "CREATE TABLE attempts (address BLOB PRIMARY KEY, count INTEGER NOT NULL, last INTEGER NOT NULL) WITHOUT ROWID",
        "CREATE TABLE records (place TEXT, key TEXT, json TEXT NOT NULL, PRIMARY KEY (place, key)) WITHOUT ROWID",
        "CREATE TABLE files (path TEXT PRIMARY KEY, content BLOB NOT NULL)",
        "CREATE TABLE settings (key TEXT PRIMARY KEY, json TEXT NOT NULL) WITHOUT ROWID",
        "CREATE TABLE reports (id INTEGER PRIMARY KEY, time INTEGER NOT NULL, kind TEXT NOT NULL, name TEXT NOT NULL,"
        " details TEXT NOT NULL)",
    },
    {
        // Earlier versions needed `account_owners` and `lost_accounts` to repair a damaged database.
        "CREATE INDEX account_owners ON accounts (email, id)",
        "CREATE INDEX provider_owners ON providers (account)",
        "CREATE TABLE lost_accounts (email TEXT PRIMARY KEY, account TEXT NOT NULL) WITHOUT ROWID",
    },
    {
        "CREATE INDEX session_owners ON sessions (account, provider)",
    },
    {
        // If damage had destroyed passwords, earlier versions moved their accounts to another table. Somebody else
        // could then register with the same address. Such a new account is replaced, unless its address is confirmed.
        "INSERT OR REPLACE INTO accounts (id, email, verified) SELECT account, email, 1 FROM lost_accounts"
        " WHERE email NOT IN (SELECT email FROM accounts WHERE verified AND email IS NOT NULL)",
        "DELETE FROM lost_accounts",
    },
};

} // namespace backend
