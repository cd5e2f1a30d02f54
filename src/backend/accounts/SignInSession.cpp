#include "backend/accounts/SignInSession.h"

#include "backend/common/Failure.h"
#include "backend/common/Secrets.h"
#include "engine/core/Files.h"

namespace backend {

SignInSession::Owner SignInSession::Get(Database& database) {
    if (const auto token = engine::TryReadText(file)) {
        auto found = database.Ask("SELECT account, provider FROM sessions WHERE token = ?", Secrets::Hash(*token));
        if (found.Next()) {
            latest = {found.Text(0), found.Text(1)};
            return *latest;
        }
    } else if (latest) { // the user hasn't signed out, so the disk was disconnected
        throw Failure(ErrorCode::StorageFailed, "the session file can't be read");
    }
    throw Failure(ErrorCode::NotSignedIn, "no user is signed in");
}

/// Starts a session. Writes the session file last. If this is interrupted, the user has to sign in again.
void SignInSession::Begin(Database& database, const Owner& owner) {
    const std::string token = Secrets::NewToken();
    database.Run("INSERT INTO sessions VALUES (?, ?, ?)", Secrets::Hash(token), owner.account, owner.provider);
    End(database);
    engine::WriteFile(file, token, engine::Access::Private);
    latest = owner;
}

/// Signs the user out. Deletes the session file first, because this alone ends the session, even if a full disk
/// prevents changes to the database.
void SignInSession::End(Database& database) {
    latest.reset();
    const auto token = engine::TryReadText(file);
    engine::Delete(file);
    if (token)
        database.Run("DELETE FROM sessions WHERE token = ?", Secrets::Hash(*token));
}

} // namespace backend
