#pragma once

#include <boost/describe.hpp>

#include <cstdint>

namespace framework::core {

/// The axis along which objects are placed.
enum class EPlaceOrientation : int32_t { VERTICAL = 0, HORIZONTAL = 1 };
BOOST_DESCRIBE_ENUM(EPlaceOrientation, VERTICAL, HORIZONTAL)

} // namespace framework::core
