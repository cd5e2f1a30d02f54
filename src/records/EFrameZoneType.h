#pragma once

#include <boost/describe.hpp>

#include <cstdint>

namespace records {

/// The zone that the player's value (0 to 100) is in. GREEN is the target frame: the range that the value must reach.
/// The orange zones are just below and above this range, and the red zones are farther away.
enum class EFrameZoneType : int32_t {
    NULL_ZONE = -1, ///< no zone, because there is no training session, it is paused, or the sensor isn't ready
    RED_DOWN = 0,
    ORANGE_DOWN = 1,
    GREEN = 2,
    ORANGE_UP = 3,
    RED_UP = 4,
};
BOOST_DESCRIBE_ENUM(EFrameZoneType, NULL_ZONE, RED_DOWN, ORANGE_DOWN, GREEN, ORANGE_UP, RED_UP)

} // namespace records
