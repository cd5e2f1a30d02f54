#pragma once

#include "engine/core/Callback.h"
#include "records/ScoreGame.h"

#include <functional>

namespace ui::training {

/// One question for the user's scores. A new one takes the place of the one before.
class ScoreReading : public engine::Tracked {
public:
    using Scores = std::vector<records::ScoreGame>;

    void Start(
        std::function<void(const Scores&)> onCompleted, std::function<void()> onFaulted = [] {});
    void Stop(); ///< nothing more is told

    /// What was earned with one method and game; none when that was never played.
    static const records::ScoreGame* Find(const Scores& scores, uint32_t methodId, uint32_t gameId);

private:
    void Completed(const Scores& scores);
    void Faulted();

    std::function<void(const Scores&)> completed;
    std::function<void()> faulted;
};

} // namespace ui::training
