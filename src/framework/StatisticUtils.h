#pragma once

#include "records/FrameDesc.h"
#include "records/ScoreGame.h"

#include <cmath>

namespace framework {

/// Functions that search a user's scores.
class StatisticUtils {
public:
    using Sessions = std::vector<records::ScoreSession>;

    /// Returns the session with this id, or null.
    static records::ScoreSession* GetScoreSessionById(Sessions& gameScoreLst, const std::string& sessionId);

    /// Returns the achievement's record with the most progress, or the first of several equal ones. If there is none,
    /// returns a new record without progress.
    static records::ScoreAchieve GetScoreAchieveTop(const Sessions& gameScoreLst, int64_t achieveId);
    /// Returns the best record of each achievement, in order of first appearance.
    static std::vector<records::ScoreAchieve> GetScoreAchieveTopList(const Sessions& scoreSessions);
    /// Returns the achievement's previous best record, or a new record without progress if there is none.
    static records::ScoreAchieve GetScoreAchievePreviewTop(const Sessions& scoreSessions, uint32_t achieveId);

    /// Returns true if a records::FramePhase with this duration never ends. This is the case if the duration is
    /// infinite, 0 or negative.
    static bool FrameIsInfinity(double duration) { return std::isinf(duration) || duration <= 0; }

    struct PhaseComparer {
        int Compare(const records::FramePhase& x, const records::FramePhase& y) const {
            return x.id < y.id ? -1 : x.id > y.id;
        }
    };
};

} // namespace framework
