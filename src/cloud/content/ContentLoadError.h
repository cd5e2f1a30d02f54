#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>

namespace cloud {

/// Describes why the content could not be loaded.
class ContentLoadError : public std::runtime_error {
public:
    struct Space {
        int64_t need = 0; ///< required space in bytes
        int64_t free = 0;
    };

    enum class Cause {
        Connection,
        Content, ///< the published files are damaged or incomplete; only a new content release can fix this
        DiskFull
    };

    explicit ContentLoadError(const std::string& message, Cause cause = Cause::Connection)
        : std::runtime_error(message), cause(cause) {}
    ContentLoadError(const std::string& message, Space space)
        : std::runtime_error(message), cause(Cause::DiskFull), space(space) {}

    /// Returns the key of the error text for the user.
    const char* TextKey() const {
        return cause == Cause::Content    ? "error_content_damaged"
               : cause == Cause::DiskFull ? "error_content_no_room"
                                          : "error_wait_network";
    }

    Cause cause;
    /// Set if there wasn't enough free disk space before the download. Otherwise, `need` and `free` are 0.
    Space space;
};

} // namespace cloud
