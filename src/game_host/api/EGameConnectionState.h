#pragma once

#include <boost/describe.hpp>

namespace game_host {

/// State of the training session, as reported to games.
enum class EGameConnectionState { NOT_STARTED = 0, NOT_READY = 1, STARTED = 2, PAUSED = 3 };
BOOST_DESCRIBE_ENUM(EGameConnectionState, NOT_STARTED, NOT_READY, STARTED, PAUSED)

} // namespace game_host
