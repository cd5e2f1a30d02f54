#pragma once

#include "backend/Database.h"

#include <filesystem>
#include <optional>
#include <string>

namespace backend {

/// The session of the user who is signed in on this phone. The token is in a file that only its owner can read; the
/// database contains only its hash. Use each object on one thread only.
class Session {
public:
    explicit Session(std::filesystem::path folder) : file(std::move(folder) / "session") {}

    struct Owner {
        std::string account;
        std::string provider; ///< the provider that was used for this sign-in
    };
    /// Returns the signed-in user, or throws Failure with NotSignedIn. Reads the database in every call, because the
    /// session may have been ended elsewhere.
    Owner Get(Database& database);
    /// Returns the user who may write records. Works until sign-out or the end of this run, even if the session was
    /// lost or ended elsewhere, so that a training can still be stored.
    Owner GetWriter(Database& database) { return latest ? *latest : Get(database); }

    void Begin(Database& database, const Owner& owner); ///< starts a session, replacing an older one
    void End(Database& database);

private:
    std::filesystem::path file;
    std::optional<Owner> latest; ///< user who signed in last in this run; empty after a sign-out
};

} // namespace backend
