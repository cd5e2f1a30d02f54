#pragma once

#include "backend/database/Database.h"

#include <filesystem>
#include <optional>
#include <string>

namespace backend {

/// The session of the user who is signed in on this machine. The token is in a file that only its owner can read; the
/// database contains only its hash. Use each object on one thread only.
class SignInSession {
public:
    explicit SignInSession(std::filesystem::path folder) : file(std::move(folder) / "session") {}

    struct Owner {
        std::string account;
        std::string provider; ///< id of the identity provider that was used for this sign-in
    };
    /// Returns the signed-in user, or throws Failure with NotSignedIn. Reads the database in every call, because
    /// another process may have ended the session.
    Owner Get(Database& database);
    /// Returns the user who may write records. If the session has become invalid, this still works until the user signs
    /// out or the application exits, so that the results of a finished training session can be stored.
    Owner GetOwnerForWriting(Database& database) { return latest ? *latest : Get(database); }

    void Begin(Database& database, const Owner& owner); ///< starts a session, replacing an older one
    void End(Database& database);

private:
    std::filesystem::path file;
    std::optional<Owner> latest; ///< user of the last valid session in this run; nullopt after a sign-out
};

} // namespace backend
