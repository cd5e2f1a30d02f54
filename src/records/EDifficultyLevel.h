#pragma once

#include <boost/describe.hpp>

#include <cstdint>

namespace records {

enum class EDifficultyLevel : int32_t {
    EASY = 0,
    MEDIUM = 1,
    HARD = 2,
};
BOOST_DESCRIBE_ENUM(EDifficultyLevel, EASY, MEDIUM, HARD)

} // namespace records
