#pragma once

#include <boost/describe.hpp>

#include <string>

namespace records {

/// A row of the results: an achievement just reached.
struct AchieveResultData {
    std::string point;
    std::string descId;
    std::string nameId;
};
BOOST_DESCRIBE_STRUCT(AchieveResultData, (), (point, descId, nameId))

} // namespace records
