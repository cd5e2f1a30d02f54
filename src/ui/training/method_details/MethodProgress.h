#pragma once

#include "records/ScoreGame.h"
#include "records/ScoreMethod.h"

#include <string>

namespace ui::training {

/// The user's progress with one training method, calculated from the scores of all its games.
class MethodProgress {
public:
    static records::ScoreMethod Of(uint32_t methodId, const std::vector<records::ScoreGame>& scores);
    static int LevelPercent(const records::ScoreMethod& score); ///< progress within the current level, in percent
    static int PointsToNextLevel(const records::ScoreMethod& score);
    /// Formats a duration with a pattern such as "HH:mm:ss". Hours may exceed 23.
    static std::string TimeText(int64_t milliseconds, const std::string& pattern);
};

} // namespace ui::training
