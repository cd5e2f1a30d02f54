#pragma once

#include <boost/describe.hpp>

#include <string>

namespace records {

/// An achievement that the user completed in this session, as shown in the game's results.
struct AchieveResultData {
    std::string point;
    std::string descId;
    std::string nameId;
    std::string icId;
};
BOOST_DESCRIBE_STRUCT(AchieveResultData, (), (point, descId, nameId, icId))

} // namespace records
