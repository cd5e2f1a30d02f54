#pragma once

#include <boost/describe.hpp>

#include <cstdint>

namespace records {

/// Product line of the user's device.
enum class EGameDeviceType : uint8_t {
    NotSelected = 0,
    Veltra = 1,
    Miotra = 2,
    Avenor = 3,
};
BOOST_DESCRIBE_ENUM(EGameDeviceType, NotSelected, Veltra, Miotra, Avenor)

} // namespace records
