#pragma once

#include "records/FrameDesc.h"
#include "records/ScoreGame.h"

#include <cmath>

namespace framework {

/// Queries on a user's scores.
class StatisticUtils {
public:
    using Sessions = std::vector<records::ScoreSession>;

    /// Returns null if there is no such session.
    static records::ScoreSession* GetScoreSessionById(Sessions& gameScoreLst, const std::string& sessionId);

    /// Returns the record with the most progress, the first among equals. Without any, returns a new one without
    /// progress.
    static records::ScoreAchieve GetScoreAchieveTop(const Sessions& gameScoreLst, int64_t achieveId);
    /// Returns the top record of every achievement, in order of first appearance.
    static std::vector<records::ScoreAchieve> GetScoreAchieveTopList(const Sessions& scoreSessions);
    /// Returns the record that was the best one before the current best. Without any, returns a new one without
    /// progress.
    static records::ScoreAchieve GetScoreAchievePreviewTop(const Sessions& scoreSessions, uint32_t achieveId);

    /// Whether a phase of the target frame with this duration never ends.
    static bool FrameIsInfinity(double duration) { return std::isinf(duration) || duration <= 0; }

    struct PhaseComparer {
        int Compare(const records::FramePhase& x, const records::FramePhase& y) const {
            return x.id < y.id ? -1 : x.id > y.id;
        }
    };
};

} // namespace framework
