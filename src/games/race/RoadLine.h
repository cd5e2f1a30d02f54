#pragma once

#include <boost/describe.hpp>

namespace games::race {

/// The road's four lanes, from left to right.
enum class RoadLine { EdgeLeft, Left, Right, EdgeRight };
BOOST_DESCRIBE_ENUM(RoadLine, EdgeLeft, Left, Right, EdgeRight)

} // namespace games::race
