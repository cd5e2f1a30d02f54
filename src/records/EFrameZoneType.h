#pragma once

#include <boost/describe.hpp>

#include <cstdint>

namespace records {

/// Position of the player's value relative to the target frame.
enum class EFrameZoneType : int32_t {
    NULL_ZONE = -1, ///< there is no session yet
    RED_DOWN = 0,
    ORANGE_DOWN = 1,
    GREEN = 2,
    ORANGE_UP = 3,
    RED_UP = 4,
};
BOOST_DESCRIBE_ENUM(EFrameZoneType, NULL_ZONE, RED_DOWN, ORANGE_DOWN, GREEN, ORANGE_UP, RED_UP)

} // namespace records
