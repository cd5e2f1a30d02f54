#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>

namespace cloud {

/// Why content could not be loaded.
class ContentLoadError : public std::runtime_error {
public:
    struct Space {
        int64_t need = 0; ///< bytes
        int64_t free = 0;
    };

    enum class Cause {
        Connection,
        Content, ///< damaged or incomplete; only a new release helps
        Room
    };

    explicit ContentLoadError(const std::string& message, Cause cause = Cause::Connection)
        : std::runtime_error(message), cause(cause) {}
    ContentLoadError(const std::string& message, Space space)
        : std::runtime_error(message), cause(Cause::Room), space(space) {}

    /// Key of the error text for the user.
    const char* TextKey() const {
        return cause == Cause::Content ? "error_content_damaged"
               : cause == Cause::Room  ? "error_content_no_room"
                                       : "error_wait_network";
    }

    Cause cause;
    Space space; ///< 0 unless the check of the free space failed
};

} // namespace cloud
