#pragma once

#include "backend/Database.h"

#include <filesystem>
#include <optional>
#include <string>

namespace backend {

/// Who is signed in on this phone, as the backend itself sees it. Its token lies in a file that only its owner may
/// read; the database has no more than its hash. On the backend's thread only.
class Session {
public:
    explicit Session(std::filesystem::path folder) : file(std::move(folder) / "session") {}

    struct Owner {
        std::string account;
        std::string provider; ///< how they signed in
    };
    /// Throws NotSignedIn. Asked anew for every call, because a session may also be ended elsewhere.
    Owner Get(Database& database);
    /// Who may write. A session that is ended elsewhere, or gets lost, may end in the middle of a training, which is
    /// still its owner's: until a sign-out, or the end of this run, it can be stored.
    Owner GetWriter(Database& database) { return latest ? *latest : Get(database); }

    void Begin(Database& database, const Owner& owner); ///< in place of an older one
    void End(Database& database);

private:
    std::filesystem::path file;
    std::optional<Owner> latest; ///< in this run
};

} // namespace backend
