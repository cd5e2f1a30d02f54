#pragma once

#include "ui/training/ListReading.h"

namespace ui::training {

/// A question for the user's scores.
class ScoreReading : public ListReading<records::ScoreGame> {
public:
    using Scores = List;

    /// What was earned with one method and game; none when that was never played.
    static const records::ScoreGame* Find(const Scores& scores, uint32_t methodId, uint32_t gameId);
};

} // namespace ui::training
