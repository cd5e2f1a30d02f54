#pragma once

#include "ui/training/queries/ListRequest.h"

namespace ui::training {

class ScoreRequest : public ListRequest<records::ScoreGame> {
public:
    using Scores = List;

    /// Returns the user's score in this game for this training method, or null if there is none.
    static const records::ScoreGame* Find(const Scores& scores, uint32_t methodId, uint32_t gameId);
};

} // namespace ui::training
