#pragma once

#include "records/FrameDesc.h"
#include "records/ScoreGame.h"

#include <cmath>

namespace framework {

/// Questions to a user's scores.
class StatisticUtils {
public:
    using Sessions = std::vector<records::ScoreSession>;

    /// None when there is no such session.
    static records::ScoreSession* GetScoreSessionById(Sessions& gameScoreLst, const std::string& sessionId);

    /// The record with the most progress, the first among equals; without any, a new one without progress.
    static records::ScoreAchieve GetScoreAchieveTop(const Sessions& gameScoreLst, int64_t achieveId);
    /// The same for every achievement, in the order in which they first appear.
    static std::vector<records::ScoreAchieve> GetScoreAchieveTopList(const Sessions& scoreSessions);
    /// The best record before the present best was set; without one, a new one without progress.
    static records::ScoreAchieve GetScoreAchievePreviewTop(const Sessions& scoreSessions, uint32_t achieveId);

    /// Whether a part of the frame programme never ends.
    static bool FrameIsInfinity(double duration) { return std::isinf(duration) || duration <= 0; }

    struct PhaseComparer {
        int Compare(const records::FramePhase& x, const records::FramePhase& y) const {
            return x.id < y.id ? -1 : x.id > y.id;
        }
    };
};

} // namespace framework
