#include "ui/training/method_details/MethodProgress.h"

#include "engine/core/DateTime.h"
#include "engine/core/Format.h"
#include "engine/core/Rounding.h"
#include "engine/core/Text.h"

namespace ui::training {

/// Calculates the user's level, the number of points needed to complete it, and how many of them the user already has.
/// Don't calculate in double precision, because this would change the level of some users.
static void CalculateLevel(records::ScoreMethod& score) {
    const float base = std::pow(float(score.pointsCurrent) * 0.002f, 1.005f) + 1;
    score.methodLevel = std::floor(base);
    score.levelPoints = std::pow(base, 0.99502486f) * 499.99997f - std::pow(base - 1, 0.99502486f) * 499.99997f;
    score.levelUserPoints = engine::RoundHalfEven((base - std::floor(base)) * score.levelPoints);
}

records::ScoreMethod MethodProgress::Of(uint32_t methodId, const std::vector<records::ScoreGame>& scores) {
    records::ScoreMethod sum;
    sum.methodId = methodId;
    for (auto& score : scores) {
        if (score.methodId != methodId)
            continue;
        sum.pointsCurrent += std::max(score.userPointsCommon, 0.) + std::max(score.statPointsCommon, 0.);
        sum.sessionCount += score.gameCount;
        sum.sessionsTime += score.gameTime;
        sum.bestScore = std::max(sum.bestScore, score.bestScore);
    }
    CalculateLevel(sum);
    return sum;
}

int MethodProgress::LevelPercent(const records::ScoreMethod& score) {
    return score.levelPoints == 0 ? 0 : int(std::floor(100 / score.levelPoints * float(score.levelUserPoints)));
}

int MethodProgress::PointsToNextLevel(const records::ScoreMethod& score) {
    return engine::RoundHalfEven(score.levelPoints - float(score.levelUserPoints));
}

std::string MethodProgress::TimeText(int64_t milliseconds, const std::string& pattern) {
    const int64_t hours = milliseconds / 3'600'000;
    const std::string twoDigits = engine::Format("'{0:D2}'", hours);
    return engine::DateTime(milliseconds * engine::DateTime::ticksPerMillisecond)
        .Format(hours < 24 ? pattern : engine::Replace(pattern, "HH", twoDigits));
}

} // namespace ui::training
