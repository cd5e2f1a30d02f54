#pragma once

#include <boost/describe.hpp>

namespace game_host {

enum class EGameType { None = 0, Plane = 1, Submarine = 2, Bee = 3, Cars = 4, SpaceShips = 5, Aerostat = 6 };
BOOST_DESCRIBE_ENUM(EGameType, None, Plane, Submarine, Bee, Cars, SpaceShips, Aerostat)

} // namespace game_host
