#include "ui/training/achievements/NewAchievements.h"

#include "engine/core/Format.h"
#include "engine/core/Rounding.h"
#include "framework/StatisticUtils.h"
#include "ui/shell/texts/Texts.h"

namespace ui::training {

using framework::StatisticUtils;

/// Returns the number of times that a user with this progress has completed the achievement.
static int64_t CompletionCountOf(double progress, const records::AchieveDesc& desc) {
    if (desc.progressMax <= 0)
        return 0;
    return engine::Truncate<int64_t>(std::floor(progress / desc.progressMax));
}

std::vector<records::AchieveResultData> FindAndMarkNewAchievements(const records::ScoreGame& score,
                                                                   const std::string& sessionId,
                                                                   const std::vector<records::AchieveDesc>& descs,
                                                                   records::AchieveSeen& seen) {
    std::vector<records::AchieveResultData> rows;
    for (auto& achieve : StatisticUtils::GetScoreAchieveTopList(score.gameScoreLst)) {
        auto desc = std::ranges::find(descs, achieve.achieveId, &records::AchieveDesc::id);
        if (achieve.sessionId != sessionId || !achieve.isReady || desc == descs.end())
            continue;
        const auto before = StatisticUtils::GetScoreAchievePreviewTop(score.gameScoreLst, desc->id);
        const int64_t levels = CompletionCountOf(achieve.progress, *desc) - CompletionCountOf(before.progress, *desc);
        if (levels <= 0)
            continue;
        rows.push_back({engine::Format(shell::GetString("achieve_points_format"), desc->points * levels), desc->descId,
                        desc->nameId, desc->icId});
        seen.SetNotSeen(score.methodId, score.gameId, int32_t(desc->id));
    }
    return rows;
}

std::vector<records::ScoreAchieve> FindReachedAchievements(const std::vector<records::ScoreSession>& sessions) {
    std::vector<records::ScoreAchieve> reached;
    for (auto& session : sessions)
        for (auto& achieve : session.scoreAchieveList)
            if (achieve.isReady &&
                std::ranges::find(reached, achieve.achieveId, &records::ScoreAchieve::achieveId) == reached.end())
                reached.push_back(achieve);
    return reached;
}

} // namespace ui::training
