#pragma once

#include <boost/describe.hpp>

#include <string>

namespace records {

/// A row of the results: an achievement that was just reached.
struct AchieveResultData {
    std::string point;
    std::string descId;
    std::string nameId;
    std::string icId;
};
BOOST_DESCRIBE_STRUCT(AchieveResultData, (), (point, descId, nameId, icId))

} // namespace records
