#include "ui/training/queries/ScoreRequest.h"

namespace ui::training {

const records::ScoreGame* ScoreRequest::Find(const Scores& scores, uint32_t methodId, uint32_t gameId) {
    for (auto& score : scores)
        if (score.methodId == methodId && score.gameId == gameId)
            return &score;
    return nullptr;
}

} // namespace ui::training
