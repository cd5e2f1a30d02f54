#pragma once

#include "records/ScoreGame.h"
#include "records/ScoreMethod.h"

#include <string>

namespace ui::training {

/// How far somebody is with one method, from the scores of all its games.
class MethodProgress {
public:
    static records::ScoreMethod Of(uint32_t methodId, const std::vector<records::ScoreGame>& scores);
    static int Percent(const records::ScoreMethod& score); ///< of the level that is under way
    static int PointsLeft(const records::ScoreMethod& score); ///< to the next level
    /// By the pattern of a time of day, whose hours may go beyond 23.
    static std::string TimeText(int64_t milliseconds, const std::string& pattern);
};

} // namespace ui::training
