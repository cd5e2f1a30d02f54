#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>

namespace device_sdk {

/// Thrown if a call to the sensor library fails.
class SDKException : public std::runtime_error {
public:
    explicit SDKException(const std::string& message, uint32_t code = 0)
        : std::runtime_error(message), ErrorCode(code) {}

    uint32_t ErrorCode; ///< the library's error code, or 0 if it reported none
};

} // namespace device_sdk
