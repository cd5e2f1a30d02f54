#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// An achievement's progress at the end of a session.
struct ScoreAchieve {
    std::string sessionId;
    int64_t achieveId = 0;
    bool isReady = false; ///< true if this session completed the achievement
    /// Includes the progress from earlier sessions. If AchieveDesc::singleSession is true, unfinished progress from
    /// earlier sessions isn't included.
    double progress = 0;
};
BOOST_DESCRIBE_STRUCT(ScoreAchieve, (), (sessionId, achieveId, isReady, progress))

/// The points and achievements of one session.
struct ScoreSession {
    std::string sessionId;
    double userPoints = 0; ///< points for the achievements that were completed in this session
    int64_t statPoints = 0; ///< points for the time that the player's value spent in each zone
    std::vector<ScoreAchieve> scoreAchieveList;
};
BOOST_DESCRIBE_STRUCT(ScoreSession, (), (sessionId, userPoints, statPoints, scoreAchieveList))

/// A user's results in one game with one training method.
struct ScoreGame {
    std::string id;
    std::string userId;
    uint32_t gameId = 0;
    uint32_t methodId = 0;
    /// One element for each session, oldest first. If the database has two ScoreGame records for the same game and
    /// training method, the sessions of the second record are appended to those of the first.
    std::vector<ScoreSession> gameScoreLst;
    int32_t gameCount = 0;
    int32_t bestScore = 0; ///< highest percentage of a session's time that was spent in the green zone
    int64_t gameTime = 0; ///< total playing time in milliseconds
    double userPointsCommon = 0;
    double statPointsCommon = 0;
};
BOOST_DESCRIBE_STRUCT(ScoreGame, (),
                      (id, userId, gameId, methodId, gameScoreLst, gameCount, bestScore, gameTime, userPointsCommon,
                       statPointsCommon))

} // namespace records
