#pragma once

#include <boost/describe.hpp>

namespace records {

/// State of the training session. The values must match game_host::EGameConnectionState, because they are cast to it.
/// QRN_PAUSED is currently never set.
enum class EGameStatus { STOPPED = 0, NOT_READY = 1, STARTED = 2, QRN_PAUSED = 3 };
BOOST_DESCRIBE_ENUM(EGameStatus, STOPPED, NOT_READY, STARTED, QRN_PAUSED)

} // namespace records
