#pragma once

#include <cstdint>
#include <optional>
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

    explicit ContentLoadError(const std::string& message, std::optional<Space> space = {})
        : std::runtime_error(message), space(space) {}

    std::optional<Space> space; ///< when the storage is too full
};

} // namespace cloud
