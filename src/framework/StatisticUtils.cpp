#include "framework/StatisticUtils.h"

#include <algorithm>
#include <optional>

namespace framework {

namespace {

template <class Visit>
void ForEachAchieve(const StatisticUtils::Sessions& sessions, Visit visit) {
    for (const auto& session : sessions)
        for (const auto& achieve : session.scoreAchieveList)
            visit(achieve);
}

} // namespace

records::ScoreSession* StatisticUtils::GetScoreSessionById(Sessions& gameScoreLst, const std::string& sessionId) {
    const auto found = std::ranges::find(gameScoreLst, sessionId, &records::ScoreSession::sessionId);
    return found == gameScoreLst.end() ? nullptr : &*found;
}

records::ScoreAchieve StatisticUtils::GetScoreAchieveTop(const Sessions& gameScoreLst, int64_t achieveId) {
    const records::ScoreAchieve* best = nullptr;
    ForEachAchieve(gameScoreLst, [&](const records::ScoreAchieve& achieve) {
        if (achieve.achieveId == achieveId && (!best || achieve.progress > best->progress))
            best = &achieve;
    });
    return best ? *best : records::ScoreAchieve{.achieveId = achieveId};
}

std::vector<records::ScoreAchieve> StatisticUtils::GetScoreAchieveTopList(const Sessions& scoreSessions) {
    std::vector<records::ScoreAchieve> tops;
    ForEachAchieve(scoreSessions, [&](const records::ScoreAchieve& achieve) {
        if (std::ranges::find(tops, achieve.achieveId, &records::ScoreAchieve::achieveId) == tops.end())
            tops.push_back(GetScoreAchieveTop(scoreSessions, achieve.achieveId));
    });
    return tops;
}

records::ScoreAchieve StatisticUtils::GetScoreAchievePreviewTop(const Sessions& scoreSessions, uint32_t achieveId) {
    const records::ScoreAchieve* best = nullptr;
    const records::ScoreAchieve* before = nullptr;
    ForEachAchieve(scoreSessions, [&](const records::ScoreAchieve& achieve) {
        if (achieve.achieveId == achieveId && (!best || achieve.progress > best->progress))
            before = std::exchange(best, &achieve);
    });
    return before ? *before : records::ScoreAchieve{.achieveId = achieveId};
}

} // namespace framework
