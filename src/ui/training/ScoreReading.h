#pragma once

#include "ui/training/ListReading.h"

namespace ui::training {

class ScoreReading : public ListReading<records::ScoreGame> {
public:
    using Scores = List;

    /// Returns the score of a method and game; null if the game was never played with that method.
    static const records::ScoreGame* Find(const Scores& scores, uint32_t methodId, uint32_t gameId);
};

} // namespace ui::training
