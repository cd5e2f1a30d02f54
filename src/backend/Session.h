#pragma once

#include "backend/Database.h"

#include <filesystem>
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
    Owner Get(Database& database) const;

    void Begin(Database& database, const Owner& owner); ///< in place of an older one
    void End(Database& database);

private:
    std::filesystem::path file;
};

} // namespace backend
