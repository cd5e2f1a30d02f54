#pragma once

#include "records/EDifficultyLevel.h"

#include <boost/describe.hpp>

namespace records {

/// The value of a setting at one difficulty level.
template <class T>
struct DifficultyLevel {
    EDifficultyLevel level = EDifficultyLevel::EASY;
    T value{};

    BOOST_DESCRIBE_CLASS(DifficultyLevel, (), (level, value), (), ())
};

} // namespace records
