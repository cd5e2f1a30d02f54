#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>

namespace framework {

/// Exception for a failed call to the backend. The error code selects the message that the user sees.
class BackendException final : public std::runtime_error {
public:
    explicit BackendException(int32_t errorCode, const std::string& message = "")
        : std::runtime_error(message), ErrorCode(errorCode) {}

    int32_t ErrorCode;
};

} // namespace framework
