#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>

namespace records {

/// Summary of all the user's sessions with one training method.
struct ScoreMethod {
    std::string id;
    uint32_t methodId = 0;
    std::string userId;
    int32_t sessionCount = 0;
    int32_t bestScore = 0;
    int64_t sessionsTime = 0; ///< total time of the sessions in milliseconds
    float methodLevel = 1;
    double pointsCurrent = 0;
    float levelPoints = 0;
    int32_t levelUserPoints = 0;
};
BOOST_DESCRIBE_STRUCT(ScoreMethod, (),
                      (id, methodId, userId, sessionCount, bestScore, sessionsTime, methodLevel, pointsCurrent,
                       levelPoints, levelUserPoints))

} // namespace records
