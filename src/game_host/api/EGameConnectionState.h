#pragma once

#include <boost/describe.hpp>

namespace game_host {

/// The training session as a game sees it.
enum class EGameConnectionState { NOT_STARTED = 0, NOT_READY = 1, STARTED = 2, PAUSED = 3 };
BOOST_DESCRIBE_ENUM(EGameConnectionState, NOT_STARTED, NOT_READY, STARTED, PAUSED)

} // namespace game_host
